/*
 * Draws a sideways scrolling row of pills from a list of strings and marks the one equal to the
 * chosen value. It keeps no state of its own: a press hands the choice to onChoose, and the mark
 * moves only when the parent passes a new chosen value.
 */
import { Pressable, ScrollView, StyleSheet } from 'react-native';

import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { testID } from '@/theme/testID';
import { SmallText } from '@/theme/texts/texts';

type ChoiceRowProps = {
  /**
   * Begins each pill's test id: gallery_theme with the choice auto gives gallery_theme_auto.
   */
  id: string;
  /**
   * Each string is label, React key and value at once, so the list must hold no duplicates.
   */
  choices: readonly string[];
  /**
   * Undefined marks no pill.
   */
  chosen: string | undefined;
  onChoose: (choice: string) => void;
};

/** A row of pills, one of them chosen. */
export function ChoiceRow({ id, choices, chosen, onChoose }: ChoiceRowProps) {
  const styles = useThemeStyles(themeStyles);
  return (
    <ScrollView
      horizontal
      style={styles.row}
      contentContainerStyle={styles.content}
      showsHorizontalScrollIndicator={false}
    >
      {choices.map((choice) => (
        <Pressable
          key={choice}
          {...testID(`${id}_${choice}`, choice)}
          accessibilityRole="button"
          aria-selected={choice === chosen}
          style={[styles.pill, choice === chosen && styles.chosen]}
          onPress={() => onChoose(choice)}
        >
          <SmallText style={choice === chosen && styles.chosenText}>{choice}</SmallText>
        </Pressable>
      ))}
    </ScrollView>
  );
}

/**
 * The chosen pill swaps the theme's text and background colours, so it stands out in any theme.
 * Without growing or shrinking, the row keeps the height of its pills inside a column.
 */
const themeStyles = createThemeStyles(({ background3, color, background, radius, space }) =>
  StyleSheet.create({
    row: { flexGrow: 0, flexShrink: 0 },
    content: { gap: space.sm, paddingHorizontal: space.lg, paddingVertical: space.xs },
    pill: {
      backgroundColor: background3,
      borderRadius: radius.xl,
      paddingHorizontal: space.lg,
      paddingVertical: space.sm,
    },
    chosen: { backgroundColor: color },
    chosenText: { color: background, fontWeight: '600' },
  }),
);
