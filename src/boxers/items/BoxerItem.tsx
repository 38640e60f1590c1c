/*
 * Draws one boxer as a row: rank, round photo, name, record, stars and the buttons. A press hands
 * the whole boxer to `onPress`. The large picture that the profile opens with is fetched ahead,
 * but only for rows that stay a while. Since the component is memoised, a row is spared a render
 * only when `boxer` and `onPress` stay the same objects between renders of the list.
 */
import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { preloadImages } from '@/components/images';
import { PhotoRound } from '@/components/PhotoRound';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useDebounceEffect, useIsNarrow } from '@/core/hooks';
import { fullUrlFromThumb } from '@/services/content/images';
import type { BoxersData } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H3 } from '@/theme/texts';
import { getBoxerBirthName } from '../boxerInfo';
import { BoxerRecordBadge } from '../BoxerRecordBadge';
import { BoxerButtons } from './BoxerButtons';
import { FanScore } from './FanScore';
import { getRankLabel } from './getRankLabel';
import { RANK_STYLE } from './layout';

/**
 * The wait of the debounce before the picture is loaded; a new picture in the same row starts it
 * again.
 */
const REST = 500;

/**
 * Shared with the tablet's block, so a list can choose either one and pass it the same props.
 */
export type BoxerItemProps = {
  boxer: BoxersData;
  /** "p4p" numbers the boxers as they stand, a division shows their places in it. */
  ranking?: string;
  /** From 1. */
  listPosition: number;
  onPress: (boxer: BoxersData) => void;
};

/** A boxer's row on a phone. */
export const BoxerItem = memo(function BoxerItem({ boxer, ranking, listPosition, onPress }: BoxerItemProps) {
  const { attributes } = boxer;
  const { id, image_data } = attributes;
  const name = getBoxerBirthName(attributes).trim();
  const styles = useThemeStyles(themeStyles);
  const isNarrow = useIsNarrow();
  // May be empty, in which case the row has no rank at all and the photo moves to the left edge.
  const rank = getRankLabel(attributes, ranking, listPosition);
  // Missing for a boxer without a picture; the preloading below then gets an empty entry in place
  // of an address.
  const picture = image_data?.src;
  // The profile opens with its large picture. Rows that only pass by need none.
  useDebounceEffect(() => preloadImages([picture && fullUrlFromThumb(picture)]), [picture], { duration: REST });

  // The buttons are keyed by the boxer's id. When a list reuses this row for somebody else, they
  // are mounted afresh and carry no state over from the boxer before.
  return (
    <PressableCard opacity={0.8} style={styles.row} onPress={() => onPress(boxer)}>
      {rank ? (
        <H3 numberOfLines={1} style={RANK_STYLE}>
          {rank}
        </H3>
      ) : null}
      <PhotoRound name={name} source={{ uri: image_data?.thumb_src }} size={isNarrow ? 40 : 50} />
      <CardButton testID="boxer_item" style={styles.lines}>
        <H3
          numberOfLines={2}
          adjustsFontSizeToFit={isNarrow}
          minimumFontScale={0.7}
          style={[styles.name, isNarrow && styles.narrowName]}
        >
          {name}
        </H3>
        <BoxerRecordBadge {...attributes} />
        <FanScore boxerId={String(id)} />
      </CardButton>
      <BoxerButtons key={id} boxer={attributes} />
    </PressableCard>
  );
});

/**
 * On a narrow phone the name starts at 17 and may shrink to 0.7 of that, about 12, before it is
 * cut. Elsewhere it keeps its size and is cut after two lines.
 */
const themeStyles = createThemeStyles(({ background2, radius }) =>
  StyleSheet.create({
    row: {
      alignItems: 'center',
      backgroundColor: background2,
      borderRadius: radius.lg,
      flexDirection: 'row',
      gap: 10,
      marginBottom: 8,
      marginHorizontal: 16,
      paddingHorizontal: 12,
      paddingVertical: 10,
    },
    lines: { flex: 1, gap: 4 },
    name: { lineHeight: 22 },
    narrowName: { fontSize: 17, lineHeight: 20 },
  }),
);
