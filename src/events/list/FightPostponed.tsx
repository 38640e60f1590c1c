/*
 * Lays a fixed label over the top left corner of its parent, further in for the big size. The
 * ground follows the theme, while the text colour is the same in each.
 */
import { StyleSheet } from 'react-native';
import { useTheme } from '@/theme/context';
import { palette } from '@/theme/palette';
import { FightPill, type FightPillProps } from './FightPill';

export function FightPostponed({ type = 'low', style, ...props }: FightPillProps) {
  const { color } = useTheme().theme.fights.postponed;
  return (
    <FightPill
      {...props}
      type={type}
      text="POSTPONED"
      color={palette.primary[500]}
      backgroundColor={color}
      style={[type === 'big' ? styles.big : styles.low, style]}
    />
  );
}

/**
 * The caller's style comes after these and can move the label.
 */
const styles = StyleSheet.create({
  low: { position: 'absolute', top: 10, left: 8 },
  big: { position: 'absolute', top: 25, left: 25 },
});
