/*
 * Shows a card with a title that folds its content away. The title is the button for both
 * directions, and its styles change with the state. As the content is unmounted on closing, state
 * that must survive belongs to the component around the card.
 */
import { useState, type ComponentProps } from 'react';
import { StyleSheet, TouchableOpacity } from 'react-native';
import { Card } from '@/components/Card';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { getAccentText } from '@/theme/accent';
import { BodyText } from '@/theme/texts';
import { cardId } from './cardId';

export type CardWithCollapsedProps = ComponentProps<typeof Card> & { title: string; collapsedDefault?: boolean };

/** A card that opens at a touch of its title; what it holds exists only while it is open. */
export function CardWithCollapsed({ title, collapsedDefault = true, children, ...props }: CardWithCollapsedProps) {
  const styles = useThemeStyles(themeStyles);
  // The default counts only for the first render; changing it later doesn't open or close the
  // card.
  const [isCollapsed, setCollapsed] = useState(collapsedDefault);
  const id = cardId(title);
  return (
    <Card {...testID(id, title)} {...props}>
      <TouchableOpacity
        {...testID(`${id}_touch`, title)}
        accessibilityRole="button"
        aria-expanded={!isCollapsed}
        onPress={() => setCollapsed(!isCollapsed)}
        style={[styles.touch, !isCollapsed && styles.aboveContent]}
      >
        <BodyText style={isCollapsed ? styles.closed : styles.open}>{title}</BodyText>
      </TouchableOpacity>
      {isCollapsed ? null : children}
    </Card>
  );
}

const themeStyles = createThemeStyles((theme) => {
  const { space } = theme;
  // When open, the bottom padding of xl and the margin of md - xl leave a gap of md above the
  // content.
  return StyleSheet.create({
    // Reaches to the edges of the card.
    touch: { margin: -space.xl, padding: space.xl },
    aboveContent: { marginBottom: space.md - space.xl },
    closed: { color: getAccentText(theme) },
    open: { opacity: 0.6 },
  });
});
