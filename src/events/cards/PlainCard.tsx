/*
 * Lays out a pressable row of the event's poster, the lines given as children and optional
 * actions. The caller chooses the texts, while a press hands the event itself to onPress.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useTheme } from '@/theme';
import type { EventCardProps } from './memoCard';
import { Poster } from './Poster';

/**
 * The id is the test id of the text area, not that of the event.
 */
type PlainCardProps = EventCardProps & { id: string; actions?: ReactNode; children: ReactNode };

/** A card with a square picture. */
export function PlainCard({ id, fight, onPress, style, actions, children }: PlainCardProps) {
  const { background2, radius } = useTheme().theme;
  return (
    <PressableCard
      onPress={() => onPress?.(fight)}
      style={[styles.card, { backgroundColor: background2, borderRadius: radius.lg }, style]}
    >
      <Poster fight={fight} style={[styles.picture, { borderRadius: radius.md }]} />
      <CardButton testID={id} style={styles.lines}>
        {children}
      </CardButton>
      {actions}
    </PressableCard>
  );
}

/**
 * The minimum of 100 is the picture's 84 plus 8 of padding above and below; taller texts make the
 * card grow.
 */
const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    minHeight: 100,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  picture: { height: 84, width: 84 },
  lines: { flex: 1, gap: 3 },
});
