/*
 * Shows a boxer's name and decides by measuring whether the nickname fits. The full name is laid
 * out a second time, unseen, at the smallest size the visible text may shrink to and without a
 * limit of lines. If even that takes more than two lines, the name is built again without the
 * nickname.
 */
import { useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import type { BoxerAttributes } from '@/services/records';
import { useTextsThemeStyles } from '@/theme/styles';
import { H3 } from '@/theme/texts';
import { getBoxerBirthNameList } from '../boxerInfo';

const LINES = 2;
const SMALLEST = 0.75;

/**
 * Runs of spaces become one, so a left-out part leaves no hole in the name.
 */
const toName = (boxer: BoxerAttributes): string => getBoxerBirthNameList(boxer).trim().replace(/\s+/g, ' ');

/** A boxer's name in two lines, without the nickname where that would cut the surname. */
export function BlockName({ boxer }: { boxer: BoxerAttributes }) {
  const { fontSize, lineHeight } = useTextsThemeStyles().h3;
  const name = toName(boxer);
  const { width, fontScale } = useWindowDimensions();
  // A measurement holds for this name, window width and text scale. When one of them changes, the
  // key no longer matches and the name is measured anew.
  const key = [name, width, fontScale].join();
  const [measured, setMeasured] = useState({ key: '', isLong: false });
  const isMeasured = measured.key === key;
  // Until the measurement is there, the full name is shown. A boxer without a nickname is never
  // measured, as there would be nothing to leave out.
  const shown = isMeasured && measured.isLong ? toName({ ...boxer, nickname: null }) : name;
  return (
    <View>
      <H3 numberOfLines={LINES} adjustsFontSizeToFit minimumFontScale={SMALLEST}>
        {shown}
      </H3>
      {boxer.nickname && !isMeasured ? (
        // The text above tells of no lines beyond its last one.
        <View aria-hidden importantForAccessibility="no-hide-descendants" style={styles.measure}>
          <H3
            onTextLayout={({ nativeEvent }) => setMeasured({ key, isLong: nativeEvent.lines.length > LINES })}
            style={{ fontSize: fontSize * SMALLEST, lineHeight: lineHeight && lineHeight * SMALLEST }}
          >
            {name}
          </H3>
        </View>
      ) : null}
    </View>
  );
}

/**
 * Taken out of the layout with no height, yet as wide as the visible name: `left` and `right` at 0
 * make its lines break at the same width.
 */
const styles = StyleSheet.create({
  measure: { height: 0, left: 0, overflow: 'hidden', pointerEvents: 'none', position: 'absolute', right: 0 },
});
