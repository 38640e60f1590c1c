/*
 * Draws one starred boxer as a row that can be pressed, with picture, name, fight record and the
 * day of the star. The star itself is always there, but the boxer's `attributes` may be missing,
 * so each part that needs them has something to show instead. The text in the round box also tells
 * a record that is still loading from one that wasn't found.
 */
import dayjs from 'dayjs';
import { Pressable, StyleSheet, View } from 'react-native';
import { getBoxerFights } from '@/boxers/boxerInfo';
import { PhotoRound } from '@/components/PhotoRound';
import { useTranslate } from '@/core/shared/text';
import type { VotedBoxer } from '@/core/shared/userState';
import { useDateText } from '@/events/eventTexts';
import type { BoxerAttributes } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H3, SmallText } from '@/theme/texts';

/**
 * Used for the photo and for the box that stands in for it, so the lines of text begin at the same
 * place in both.
 */
const PICTURE = 50;

/**
 * Empty for 0 and for NaN, which is what `Date.parse` gives for a text that is no date. Without
 * the check the row would read "Invalid Date".
 */
const dayLine = (time: number): string => (time ? dayjs(time).format('MMM D, YYYY') : '');

export type StarredBoxer = VotedBoxer & { attributes?: BoxerAttributes };

type UserProfileBoxerListItemProps = {
  item: StarredBoxer;
  /** The boxers' records are on their way. */
  loading: boolean;
  onPress: (item: StarredBoxer) => void;
};

/** A boxer who got one of the fan's stars. */
export function UserProfileBoxerListItem({ item, loading, onPress }: UserProfileBoxerListItemProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { boxerId, votedAt, attributes } = item;
  // The trim takes away the space that is left when one of the two names is empty. Without
  // attributes, boxer 17 is called "#17", and the box shows the first three characters of that
  // once loading is over.
  const name = attributes ? `${attributes.first_name} ${attributes.last_name}`.trim() : `#${boxerId}`;
  const picture = attributes?.image_data?.thumb_src;
  // An empty text here leaves out the whole line about the day.
  const starredOn = useDateText(dayLine, Date.parse(votedAt));
  return (
    <Pressable
      testID="user_profile_boxer_list_item"
      accessibilityRole="button"
      style={({ pressed }) => [styles.row, pressed && styles.pressed]}
      onPress={() => onPress(item)}
    >
      {picture ? (
        <PhotoRound name={name} source={{ uri: picture }} size={PICTURE} />
      ) : (
        <View style={styles.box}>
          <SmallText>{loading ? '…' : name.slice(0, 3)}</SmallText>
        </View>
      )}
      <View style={styles.lines}>
        <H3 numberOfLines={1}>{name}</H3>
        <SmallText style={styles.faint}>{getBoxerFights(attributes ?? { won: 0, lost: 0, draw: 0 })}</SmallText>
        {starredOn ? (
          <SmallText style={styles.faint}>{t('userProfile.starredOn', { date: starredOn })}</SmallText>
        ) : null}
      </View>
    </Pressable>
  );
}

const themeStyles = createThemeStyles(({ background3, space }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: space.lg, paddingVertical: space.md },
    pressed: { opacity: 0.7 },
    box: {
      alignItems: 'center',
      justifyContent: 'center',
      width: PICTURE,
      height: PICTURE,
      borderRadius: PICTURE / 2,
      backgroundColor: background3,
    },
    lines: { flex: 1, gap: 2 },
    faint: { opacity: 0.6 },
  }),
);
