import { StyleSheet, View, type StyleProp, type TextStyle, type ViewProps } from 'react-native';
import { useLines } from '@/core/hooks/useIsNarrow';
import { os } from '@/platform/os';
import { useTheme } from '@/theme/context';
import type { IconComponent } from '@/theme/icons/types';
import { SmallText } from '@/theme/texts/texts';

type FightIconTextProps = Omit<ViewProps, 'children'> & {
  Icon?: IconComponent;
  text?: string | null;
  color?: string;
  opacity?: number;
  opacityIcon?: number;
  numberOfLines?: number;
  adjustsFontSizeToFit?: boolean;
  minimumFontScale?: number;
  styleText?: StyleProp<TextStyle>;
};

/** One fact about an event, with its icon. */
export function FightIconText({
  Icon,
  text,
  color,
  opacity = 0.6,
  opacityIcon = os === 'android' ? 0.3 : 0.6,
  numberOfLines,
  adjustsFontSizeToFit,
  minimumFontScale,
  style,
  styleText,
  ...props
}: FightIconTextProps) {
  const { theme } = useTheme();
  const lines = useLines(1);
  if (!text) return null;
  const tint = color ?? theme.color;
  return (
    <View {...props} style={[styles.row, style]}>
      {Icon ? (
        <View style={[styles.icon, { opacity: opacityIcon }]}>
          <Icon width={12} height={15} color={tint} />
        </View>
      ) : null}
      <SmallText
        numberOfLines={numberOfLines ?? lines}
        adjustsFontSizeToFit={adjustsFontSizeToFit}
        minimumFontScale={minimumFontScale}
        style={[styles.text, { color: tint, opacity }, styleText]}
      >
        {text}
      </SmallText>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center' },
  icon: { marginRight: 3 },
  text: { flexShrink: 1 },
});
