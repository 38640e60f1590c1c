/*
 * Chooses the one medium that stands at the top of a post's card. A video wins over pictures,
 * several pictures become a carousel, and a post with neither leaves a small gap.
 */
import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { NewsAttributes } from '@/services/records';
import { BlockImageCarousel } from '../pictures/BlockImageCarousel';
import { NewsPicture } from '../pictures/NewsPicture';
import { readImages } from '../pictures/pictures';
import { useNewsVideoParts } from '../useNewsVideoParts';
import { BlockVideo } from '../video/BlockVideo';
import { YoutubeFrame } from '../YoutubeFrame';

/** The first video of a post, else its pictures. */
export function NewsMedia({ attributes }: { attributes: NewsAttributes }) {
  const { image_data, images } = attributes;
  const { videos } = useNewsVideoParts(attributes, { ignoreTypeGate: true });
  // Computed before the video is checked, because a hook below an early return would be skipped on
  // some draws, which React doesn't allow.
  const extraImages = useMemo(() => readImages(images), [images]);
  const [video] = videos;
  if (video) {
    return (
      <View style={styles.video}>
        {video.kind === 'youtube' ? <YoutubeFrame keepsShape url={video.url} /> : <BlockVideo uri={video.url} />}
      </View>
    );
  }
  // The main picture decides: without its src, extra images aren't shown either.
  if (!image_data?.src) return <View style={styles.none} />;
  return extraImages.length > 0 ? (
    <BlockImageCarousel mainImage={image_data} extraImages={extraImages} />
  ) : (
    <NewsPicture image_data={image_data} />
  );
}

const styles = StyleSheet.create({
  video: { marginTop: 16 },
  // The title's own margin is made for a picture above it.
  none: { height: 8 },
});
