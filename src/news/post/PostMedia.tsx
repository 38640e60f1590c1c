import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { ImageWithData } from '@/components/images';
import { Skeleton } from '@/components/skeletons';
import type { ImageData, NewsAttributes } from '@/services/records';
import { testBox, useTheme } from '@/theme';
import { THEME_RADIUS } from '@/theme/palette';
import { BlockImageCarousel } from '../pictures/BlockImageCarousel';
import { ratioOf, readImages } from '../pictures/pictures';
import { useNewsVideoParts } from '../useNewsVideoParts';
import { BlockVideo } from '../video/BlockVideo';
import { YoutubeFrame } from '../YoutubeFrame';

type PostMediaProps = { attributes: NewsAttributes; loading: boolean };

/** The videos of a post, each in a card, else its pictures. */
export function PostMedia({ attributes, loading }: PostMediaProps) {
  const { image_data, images } = attributes;
  const { videos } = useNewsVideoParts(attributes, { ignoreTypeGate: true });
  const extraImages = useMemo(() => readImages(images), [images]);
  if (videos.length > 0) {
    return videos.map(({ kind, url }, index) => (
      <Card key={`${kind} ${url} ${index}`} {...testBox('new_video')} cardTop={index === 0} style={styles.card}>
        {kind === 'youtube' ? <YoutubeFrame keepsShape url={url} /> : <BlockVideo uri={url} borderRadius={18} />}
      </Card>
    ));
  }
  if (!image_data) {
    return loading ? (
      <View style={styles.placeholder}>
        <Skeleton height={400} rx={16} />
      </View>
    ) : (
      <View style={styles.none} />
    );
  }
  return image_data.src && extraImages.length > 0 ? (
    <Card {...testBox('new_image_carousel')} cardTop style={styles.card}>
      <BlockImageCarousel mainImage={image_data} extraImages={extraImages} newsDetail />
    </Card>
  ) : (
    <PostPicture image_data={image_data} />
  );
}

/** Its frame keeps the form in which it appeared, so that the title below stays, whatever is learnt of the picture. */
function PostPicture({ image_data }: { image_data: ImageData }) {
  const { background3 } = useTheme().theme;
  const [aspectRatio] = useState(() => ratioOf(image_data));
  return (
    <Card {...testBox('new_image')} cardTop style={styles.card}>
      <ImageWithData
        source={{ image_data, type: 'src' }}
        style={{ width: '100%', aspectRatio, backgroundColor: background3 }}
      />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { padding: 0, borderRadius: THEME_RADIUS.xl },
  placeholder: { padding: THEME_RADIUS.xl },
  // As far from the title bar as a picture.
  none: { height: 8 },
});
