import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { testID, useTheme } from '@/theme';
import type { EventCardProps } from './memoCard';
import { Poster } from './Poster';

type WideCardProps = EventCardProps & {
  id: string;
  border: { borderColor: string; borderWidth: number };
  /** On the picture. */
  pill?: ReactNode;
  actions?: ReactNode;
  children: ReactNode;
};

/** A framed card with the picture along its left edge. */
export function WideCard({ id, fight, onPress, style, border, pill, actions, children }: WideCardProps) {
  const { background2, radius } = useTheme().theme;
  return (
    <Pressable
      {...testID(id, fight.title)}
      accessibilityRole="button"
      onPress={() => onPress?.(fight)}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: background2, borderRadius: radius.lg },
        border,
        pressed && styles.pressed,
        style,
      ]}>
      <Poster fight={fight} style={styles.picture}>
        {pill}
      </Poster>
      <View style={styles.content}>
        <View style={styles.lines}>{children}</View>
        {actions}
      </View>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', minHeight: 128, overflow: 'hidden' },
  pressed: { opacity: 0.9 },
  picture: { width: '32%' },
  content: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 10, paddingHorizontal: 14, paddingVertical: 8 },
  lines: { flex: 1, gap: 3 },
});
