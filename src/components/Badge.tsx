/*
 * Draws a small disc with a short text, with its measures derived from one size. A size of 20
 * gives a radius of 20, a shift of 10 down and to the right, and a font size of 12.
 */
import { StyleSheet, View, type ViewProps } from 'react-native';
import { useTheme } from '@/theme/context';
import { testBox } from '@/theme/testID';
import { SmallText } from '@/theme/texts/texts';

type BadgeProps = ViewProps & { text?: string; size: number; color?: string };

/** A round count that sits on the corner of an icon. */
export function Badge({ text, size, color = '#fff', style, ...props }: BadgeProps) {
  const { background } = useTheme().theme.badge;
  // An empty text draws nothing, but "0" does show. Each new text mounts a fresh element, so a
  // font size fitted to the last one isn't kept.
  if (!text) return null;
  return (
    <View
      {...testBox('badge', text)}
      {...props}
      style={[
        styles.badge,
        {
          backgroundColor: background,
          borderRadius: size,
          height: size,
          width: size,
          bottom: -size / 2,
          right: -size / 2,
        },
        style,
      ]}
    >
      <SmallText
        key={text}
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[styles.text, { color, fontSize: size * 0.6 }]}
      >
        {text}
      </SmallText>
    </View>
  );
}

const styles = StyleSheet.create({
  badge: { alignItems: 'center', justifyContent: 'center' },
  text: { left: 0, lineHeight: undefined, margin: '4%', position: 'absolute', right: 0, textAlign: 'center' },
});
