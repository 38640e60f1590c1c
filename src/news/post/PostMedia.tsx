import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { ImageWithData, NoPicture } from '@/components/images';
import { Skeleton } from '@/components/skeletons';
import type { ImageData, NewsAttributes } from '@/services/records';
import { testBox, useTheme } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_RADIUS } from '@/theme/palette';
import { BlockImageCarousel } from '../pictures/BlockImageCarousel';
import { ratioOf, readImages, USUAL_RATIO } from '../pictures/pictures';
import { useNewsVideoParts } from '../useNewsVideoParts';
import { BlockVideo } from '../video/BlockVideo';
import { YoutubeFrame } from '../YoutubeFrame';

type PostMediaProps = {
  attributes: NewsAttributes;
  /** Nobody knows yet what the post has. */
  isAwaited: boolean;
  /** There is already text below. */
  isAboveText: boolean;
};

/** The videos of a post, each in a card, else its pictures. */
export function PostMedia({ attributes, isAwaited, isAboveText }: PostMediaProps) {
  const { image_data, images } = attributes;
  const { videos } = useNewsVideoParts(attributes, { ignoreTypeGate: true });
  const extraImages = useMemo(() => readImages(images), [images]);
  // Whatever comes fills the room that was held for it, so that nobody's text moves.
  const [isHeld, setHeld] = useState(false);
  if (isAwaited && isAboveText && !isHeld) setHeld(true);
  const frame = isHeld && styles.held;
  if (videos.length > 0) {
    return videos.map(({ kind, url }, index) => (
      <Card
        key={`${kind} ${url} ${index}`}
        {...testBox('new_video')}
        cardTop={index === 0}
        style={[styles.card, index === 0 && frame]}
      >
        {kind === 'youtube' ? <YoutubeFrame keepsShape url={url} /> : <BlockVideo uri={url} borderRadius={18} />}
      </Card>
    ));
  }
  if (!image_data) {
    if (!isAwaited && !isHeld) return <View style={styles.none} />;
    return (
      <Card cardTop style={[styles.card, styles.held]}>
        {isAwaited ? <Skeleton alt height="100%" rx={0} /> : <NoPicture Icon={icons.NewsTab} />}
      </Card>
    );
  }
  return image_data.src && extraImages.length > 0 ? (
    <Card {...testBox('new_image_carousel')} cardTop style={[styles.card, frame]}>
      <BlockImageCarousel mainImage={image_data} extraImages={extraImages} newsDetail />
    </Card>
  ) : (
    <PostPicture image_data={image_data} isHeld={isHeld} />
  );
}

/** Its frame keeps the form in which it appeared, so that the title below stays, whatever is learnt of the picture. */
function PostPicture({ image_data, isHeld }: { image_data: ImageData; isHeld: boolean }) {
  const { background3 } = useTheme().theme;
  const [aspectRatio] = useState(() => (isHeld ? USUAL_RATIO : ratioOf(image_data)));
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
  held: { aspectRatio: USUAL_RATIO, justifyContent: 'center' },
  // As far from the title bar as a picture.
  none: { height: 8 },
});
