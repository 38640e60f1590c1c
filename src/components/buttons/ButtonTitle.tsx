/*
 * Lays out a `Button` as a row of icon, title and extra content, each of them optional. One colour
 * pair serves the icon and the title, and is handed to `children` as well, so that they change
 * together during a press. The icon stands before the title or at the far end, and large text
 * changes both the line count and the layout.
 */
import type { ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type TextStyle } from 'react-native';
import { useIsTextLarge } from '@/core/hooks/useIsNarrow';
import { useTheme } from '@/theme/context';
import type { IconComponent } from '@/theme/icons/types';
import { THEME_SPACE } from '@/theme/palette';
import { AnimH4 } from '@/theme/texts/texts';
import type { ColorPair } from '@/theme/types';
import { Button, reversed, type ButtonProps, type ButtonRenderState } from './Button';
import { WrapperIcon, type WrapperIconProps } from './WrapperIcon';

/** Size and styles of a button's icon. */
export type ButtonIcon = Omit<WrapperIconProps, 'Icon' | 'pressed'>;

/**
 * `children` is left out and declared anew, because here it also receives the title's colours.
 */
export type ButtonTitleProps = Omit<ButtonProps, 'children'> & {
  title?: string;
  titleColor?: ColorPair;
  titleStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  adjustsFontSizeToFit?: boolean;
  minimumFontScale?: number;
  Icon?: IconComponent;
  icon?: ButtonIcon;
  iconPosition?: 'left' | 'right';
  /** Drawn after the title. */
  children?: (state: ButtonRenderState & { titleColor?: ColorPair }) => ReactNode;
};

export function ButtonTitle({
  title,
  titleColor,
  titleStyle,
  numberOfLines,
  adjustsFontSizeToFit,
  minimumFontScale,
  Icon,
  icon,
  iconPosition = 'left',
  heightButton = 48,
  backgroundColors,
  containerStyle,
  style,
  children,
  ...props
}: ButtonTitleProps) {
  const colors = useTheme().theme.button.title;
  // May stay undefined. The icon then takes the swapped background pair, and `crtColor` falls back
  // to the same pair for the title, so the two still match.
  const contentColors = titleColor ?? colors.title;
  const isLarge = useIsTextLarge();

  // `heightButton` becomes a minimum height and is not passed on as a fixed one, so the button can
  // grow when its title wraps; `Button` hides what overflows.
  return (
    <Button
      {...props}
      backgroundColors={backgroundColors ?? colors.default}
      containerStyle={[{ minHeight: heightButton }, containerStyle]}
      style={[styles.content, style]}
      useNativeDriver={false}
    >
      {(state) => {
        // At rest the icon has the first colour. The overlay in the second is handed over only
        // after a first press, as it can't be seen before.
        const [rest, pressed] = contentColors ?? reversed(state.colorsDefault);
        // `rest` comes last in the style, so a background colour in `icon.style` has no effect on
        // the tint.
        const drawnIcon = Icon && (
          <WrapperIcon
            rerenderSize
            {...icon}
            Icon={Icon}
            style={[icon?.style, { backgroundColor: rest }]}
            pressed={state.wasPressed ? { color: pressed, progress: state.animPress } : undefined}
          />
        );
        // With large text, `Go back` may take two lines while `Back` keeps to one, having no space
        // to wrap at. An explicit `numberOfLines` goes before both.
        const label = (
          <>
            {!!title && (
              <AnimH4
                numberOfLines={numberOfLines ?? (isLarge && title.includes(' ') ? 2 : 1)}
                adjustsFontSizeToFit={adjustsFontSizeToFit}
                minimumFontScale={minimumFontScale}
                style={[styles.label, titleStyle, { color: state.crtColor(state.animPress, contentColors) }]}
              >
                {title}
              </AnimH4>
            )}
            {children?.({ ...state, titleColor: contentColors })}
          </>
        );
        // On the right, the label gets a box that fills the row and so pushes the icon to the far
        // edge. On the left, the icon, title and children are direct items of the button's own
        // row.
        return iconPosition === 'right' ? (
          <>
            <View style={[styles.leading, isLarge && styles.stack]}>{label}</View>
            {drawnIcon}
          </>
        ) : (
          <>
            {drawnIcon}
            {label}
          </>
        );
      }}
    </Button>
  );
}

/**
 * `as const` keeps `'row'` and `'center'` as literal types, which the styles that spread this
 * object need.
 */
const row = { flexDirection: 'row', alignItems: 'center', gap: THEME_SPACE.md } as const;

const styles = StyleSheet.create({
  content: { ...row, paddingHorizontal: THEME_SPACE.xl, paddingVertical: THEME_SPACE.xs },
  leading: { ...row, flex: 1, minWidth: 0 },
  // What stands beside a title has no room there then.
  stack: { alignItems: 'flex-start', flexDirection: 'column', gap: 0, paddingVertical: THEME_SPACE.sm },
  label: { flexShrink: 1 },
});
