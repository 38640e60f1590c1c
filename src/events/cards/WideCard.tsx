/*
 * Lays out a pressable card with the poster on one side and the caller's lines and actions on the
 * other. The poster stretches with the row, so texts that need more than the minimum height of 128
 * make the picture taller too.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useTheme } from '@/theme';
import type { EventCardProps } from './memoCard';
import { Poster } from './Poster';

type WideCardProps = EventCardProps & {
  id: string;
  /**
   * Applied after the card's own styles and before the style prop, which can still override it.
   */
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
    <PressableCard
      onPress={() => onPress?.(fight)}
      style={[styles.card, { backgroundColor: background2, borderRadius: radius.lg }, border, style]}
    >
      <Poster fight={fight} style={styles.picture}>
        {pill}
      </Poster>
      <View style={styles.content}>
        <CardButton testID={id} style={styles.lines}>
          {children}
        </CardButton>
        {actions}
      </View>
    </PressableCard>
  );
}

/**
 * The picture takes 32% of the width until the cap of 176, which it reaches on a card 550 wide.
 */
const styles = StyleSheet.create({
  card: { flexDirection: 'row', minHeight: 128, overflow: 'hidden' },
  // A wide card's picture would otherwise be so flat that heads are cut off.
  picture: { maxWidth: 176, width: '32%' },
  content: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: 10, paddingHorizontal: 14, paddingVertical: 8 },
  lines: { flex: 1, gap: 3 },
});
