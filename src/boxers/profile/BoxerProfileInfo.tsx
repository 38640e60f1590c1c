/*
 * Draws the known facts of a boxer as rows of label and value, or a skeleton while they load. The
 * rows follow BoxerInfoOrder, and BoxerInfoValues reads the text of each from the attributes. The
 * skeleton and the rows share one list of keys.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { Rect } from 'react-native-svg';
import { SkeletonBase } from '@/components/skeletons';
import { useTranslate } from '@/core/shared/text';
import { localizeWeightLabel } from '@/events/localizeWeightLabel';
import type { BoxerAttributes } from '@/services/records';
import { testID } from '@/theme';
import { BodyText, H5 } from '@/theme/texts';
import { BoxerInfoOrder, BoxerInfoValues, formatDivision, type BoxerInfoKey } from '../boxerInfo';

/** The statistics below show these. */
const ExcludeBoxerInfo: readonly BoxerInfoKey[] = ['boxerProfile.info.fights', 'boxerProfile.info.kos'];
/**
 * Worked out once when the module loads, since it doesn't depend on the boxer.
 */
const ROWS = BoxerInfoOrder.filter((key) => !ExcludeBoxerInfo.includes(key));
/**
 * A bar is 18 high, which leaves 8 between bars: the third starts at 2 * 26 = 52.
 */
const ROW_HEIGHT = 26;
const DIVISION: BoxerInfoKey = 'boxerProfile.info.division';

type BoxerProfileInfoProps = { attributes: BoxerAttributes; isLoading: boolean };

/** What is known of a boxer, row by row. */
export const BoxerProfileInfo = memo(function BoxerProfileInfo({ attributes, isLoading }: BoxerProfileInfoProps) {
  const t = useTranslate();
  if (isLoading) {
    return (
      <SkeletonBase height={ROWS.length * ROW_HEIGHT}>
        {ROWS.map((key, index) => (
          <Rect key={key} y={index * ROW_HEIGHT} width="100%" height={18} rx={8} />
        ))}
      </SkeletonBase>
    );
  }
  return ROWS.map((key) => {
    // The trim comes first, so a value of blanks counts as unknown too.
    const value = BoxerInfoValues[key](attributes).trim();
    // A lone dash also means unknown; such a row goes away with its label.
    if (value === '' || value === '-') return null;
    // Only the division is translated, and it is formatted before localizeWeightLabel sees it.
    const text = key === DIVISION ? localizeWeightLabel(formatDivision(value), t) : value;
    return (
      <View key={key} accessible {...testID(`boxer_profile_${key}`, `${t(key)} ${text}`)} style={styles.row}>
        <H5 style={styles.label}>{t(key)}</H5>
        <BodyText
          // A division is one long word in some languages.
          numberOfLines={key === DIVISION ? 1 : undefined}
          adjustsFontSizeToFit={key === DIVISION}
          style={[styles.value, key === DIVISION && styles.division]}
        >
          {text}
        </BodyText>
      </View>
    );
  });
});

const styles = StyleSheet.create({
  row: { alignItems: 'flex-start', flexDirection: 'row', gap: 8, justifyContent: 'space-between' },
  label: { flexShrink: 1 },
  value: { maxWidth: '60%', textAlign: 'right' },
  division: { fontStyle: 'italic', fontWeight: '600' },
});
