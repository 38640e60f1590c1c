import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { testID, useTheme } from '@/theme';
import type { EventCardProps } from './memoCard';
import { Poster } from './Poster';

type PlainCardProps = EventCardProps & { id: string; actions?: ReactNode; children: ReactNode };

/** A card with a square picture. */
export function PlainCard({ id, fight, onPress, style, actions, children }: PlainCardProps) {
  const { background2, radius } = useTheme().theme;
  return (
    <Pressable
      {...testID(id, fight.title)}
      accessibilityRole="button"
      onPress={() => onPress?.(fight)}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: background2, borderRadius: radius.lg },
        pressed && styles.pressed,
        style,
      ]}>
      <Poster fight={fight} style={[styles.picture, { borderRadius: radius.md }]} />
      <View style={styles.lines}>{children}</View>
      {actions}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: 12,
    minHeight: 100,
    paddingHorizontal: 12,
    paddingVertical: 8,
  },
  pressed: { opacity: 0.9 },
  picture: { height: 84, width: 84 },
  lines: { flex: 1, gap: 3 },
});
