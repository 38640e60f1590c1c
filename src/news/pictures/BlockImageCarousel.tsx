/*
 * Shows a post's pictures in a horizontal pager with a dot for each. The measured width of the
 * outer view sizes the pages, and the scroll offset divided by it tells which picture is current.
 * That picture sets the height of the whole pager through its aspect ratio and decides which dot
 * is lit.
 */
import { useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { BlockImage } from '@/components/blocks';
import type { ImageData } from '@/services/records';
import { palette, testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { ratioOf, toPictures } from './pictures';

/** So much of a picture makes it the current one. */
const COVERED = 0.6;

type BlockImageCarouselProps = {
  mainImage: ImageData;
  /**
   * A new array, even with the same entries, makes the list and its ratios be worked out again, so
   * it should keep its identity between renders.
   */
  extraImages: string[];
  /** On the post's page the pictures fill their card, with the dots over them. */
  newsDetail?: boolean;
};

/** The pictures of a post, one at a time. */
export function BlockImageCarousel({ mainImage, extraImages, newsDetail = false }: BlockImageCarouselProps) {
  // The frames keep the forms that they appeared with.
  const pictures = useMemo(
    () => toPictures(mainImage, extraImages).map((image_data) => ({ image_data, aspectRatio: ratioOf(image_data) })),
    [mainImage, extraImages],
  );
  // Zero until the first layout, so the pages have no width before that.
  const [width, setWidth] = useState(0);
  const [current, setCurrent] = useState(0);

  const follow = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    // In pages: at width 400 an offset of 220 gives 0.55 and picture 0 stays, while 260 gives 0.65
    // and rounds to picture 1. The way back from 1 needs 0.4 or less, so the choice doesn't
    // flicker around the middle. Before layout 0 / 0 is NaN, which fails the comparison and
    // changes nothing.
    const place = nativeEvent.contentOffset.x / width;
    if (Math.abs(place - current) >= COVERED) setCurrent(Math.round(place));
  };

  // Falls back to the first picture when the list has become shorter than the current index.
  const shown = pictures[current] ?? pictures[0];
  return (
    <View {...testBox('block_image_carousel')} onLayout={({ nativeEvent }) => setWidth(nativeEvent.layout.width)}>
      <ScrollView
        horizontal
        pagingEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={follow}
        style={[shown && { aspectRatio: shown.aspectRatio }, !newsDetail && styles.inFeed]}
      >
        {pictures.map(({ image_data, aspectRatio }, index) => (
          <View key={index} style={{ width }}>
            <BlockImage
              source={{ image_data, type: 'src' }}
              style={[styles.picture, newsDetail && styles.detail, { aspectRatio }]}
            />
          </View>
        ))}
      </ScrollView>
      <View style={[styles.dots, newsDetail && styles.over]}>
        {pictures.map((_, index) => (
          <View
            key={index}
            style={[styles.dot, newsDetail && styles.dotOver, index === current && styles.dotCurrent]}
          />
        ))}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  inFeed: { marginTop: 16 },
  picture: { marginTop: 0 },
  detail: { borderRadius: 0 },
  dots: {
    flexDirection: 'row',
    justifyContent: 'center',
    gap: THEME_SPACE.sm,
    paddingTop: THEME_SPACE.md,
    pointerEvents: 'none',
  },
  over: { position: 'absolute', left: 0, right: 0, bottom: THEME_SPACE.md },
  dot: { width: 8, height: 8, borderRadius: 4, backgroundColor: palette.grayscale[300] },
  dotOver: { backgroundColor: 'rgba(255, 255, 255, 0.75)' },
  dotCurrent: { backgroundColor: palette.primary[200] },
});
