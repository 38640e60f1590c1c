/*
 * Builds up to three pills with a boxer's places: in the division, in the fans' top 50 and pound
 * for pound. The fan place is worked out here from the ordered list of ids, while the other two
 * come with the attributes. A place that is missing gives null instead of a text and is filtered
 * out before drawing.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { localizeWeightLabel } from '@/events/localizeWeightLabel';
import type { BoxerAttributes } from '@/services/records';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { SmallText } from '@/theme/texts';
import { formatDivision } from '../boxerInfo';
import { useBoxerFanTop50 } from '../fans/useBoxerFanTop50';

/** A boxer's places in the rankings, over the picture. */
export const BoxerProfileRankingsPills = memo(function BoxerProfileRankingsPills({
  attributes: { id, division, division_place, p4p_place },
}: {
  attributes: BoxerAttributes;
}) {
  const { orderedIds } = useBoxerFanTop50();
  const t = useTranslate();
  // A boxer outside the list gives -1 + 1 = 0, which is falsy and so makes no pill; the first in
  // the list gives 0 + 1 = 1. The id becomes a string because indexOf compares strictly.
  const fanPlace = orderedIds.indexOf(String(id)) + 1;
  const pills = [
    division && division_place
      ? t('boxerProfile.rankings.division', {
          place: division_place,
          division: localizeWeightLabel(formatDivision(division), t),
        })
      : null,
    fanPlace ? t('boxerProfile.rankings.fan', { place: fanPlace }) : null,
    p4p_place ? t('boxerProfile.rankings.p4p', { place: p4p_place }) : null,
  ].filter((text) => text !== null);
  // Leaves no empty box over the picture.
  if (pills.length === 0) return null;
  return (
    <View {...testBox('boxer_profile_rankings')} style={styles.pills}>
      {pills.map((text) => (
        <View key={text} style={styles.pill}>
          <SmallText numberOfLines={2} style={styles.text}>
            {text}
          </SmallText>
        </View>
      ))}
    </View>
  );
});

/**
 * The pills let touches through to what lies beneath them.
 */
const styles = StyleSheet.create({
  pills: {
    bottom: THEME_SPACE.md,
    flexDirection: 'row',
    flexWrap: 'wrap',
    gap: THEME_SPACE.sm,
    left: THEME_SPACE.md,
    pointerEvents: 'none',
    position: 'absolute',
    right: THEME_SPACE.md,
  },
  pill: {
    backgroundColor: 'rgba(0, 0, 0, 0.82)',
    borderRadius: 1000,
    maxWidth: '100%',
    paddingHorizontal: 12,
    paddingVertical: 6,
  },
  text: { color: '#FFFFFF', fontWeight: '600' },
});
