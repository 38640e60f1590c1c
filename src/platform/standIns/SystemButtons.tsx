/*
 * Lays out a dialog's buttons and reports a press by the button's index. Two decisions shape them:
 * whether they share a row, and whether they are bare texts, as in Android's alerts, or cells
 * parted by hairlines. Stacked buttons are cells in a column on either system.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { os } from '../os';
import type { SystemButton } from '../types/device';
import type { SystemColours } from './look';

/** Longer texts get a line of their own. */
const SIDE_BY_SIDE = 14;

type Props = {
  buttons: readonly SystemButton[];
  colours: SystemColours;
  isStacked?: boolean;
  onPress: (index: number) => void;
};

/** The buttons in the order in which the app gave them. */
export function SystemButtons({ buttons, colours, isStacked, onPress }: Props) {
  // One or two buttons of at most 14 characters each share a row: `Cancel` and `Delete` do, but
  // `Cancel` and `Open the settings`, with 17 characters, make a column.
  const isRow = !isStacked && buttons.length <= 2 && buttons.every(({ text }) => text.length <= SIDE_BY_SIDE);
  const isText = os === 'android' && !isStacked;
  // The index is the key, so two buttons may bear the same text.
  return (
    <View style={[isRow ? styles.row : styles.column, isText && (isRow ? styles.rowOfTexts : styles.columnOfTexts)]}>
      {buttons.map(({ text, style }, index) => (
        <Pressable
          key={index}
          role="button"
          aria-label={text}
          onPress={() => onPress(index)}
          style={({ pressed }) => [
            styles.button,
            isText ? styles.textButton : { borderColor: colours.line, borderTopWidth: StyleSheet.hairlineWidth },
            !isText && isRow && styles.half,
            !isText && isRow && index > 0 && { borderLeftWidth: StyleSheet.hairlineWidth },
            pressed && { backgroundColor: colours.pressed },
          ]}
        >
          <Text
            style={[
              styles.label,
              { color: style === 'destructive' ? colours.danger : colours.accent },
              isText && styles.smallLabel,
              style === 'cancel' && !isText && styles.bold,
            ]}
          >
            {text}
          </Text>
        </Pressable>
      ))}
    </View>
  );
}

/**
 * `half` shares a row's width equally, so a single cell fills it; bare texts go without it and
 * keep to the end of the row.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row' },
  column: { alignItems: 'stretch' },
  rowOfTexts: { justifyContent: 'flex-end', gap: 8, paddingHorizontal: 16, paddingBottom: 16 },
  columnOfTexts: { alignItems: 'flex-end', paddingHorizontal: 16, paddingBottom: 16 },
  button: { minHeight: 48, paddingHorizontal: 12, paddingVertical: 8, alignItems: 'center', justifyContent: 'center' },
  half: { flex: 1 },
  textButton: { borderRadius: 24 },
  label: { fontSize: 17, textAlign: 'center' },
  smallLabel: { fontSize: 14, fontWeight: '600' },
  bold: { fontWeight: '600' },
});
