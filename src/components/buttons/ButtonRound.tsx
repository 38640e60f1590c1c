/*
 * Draws a `Button` as a circle with an icon in its middle. One size serves as width, height and
 * corner radius, and the render function passes the button's press state on to the icon and to any
 * `children`.
 */
import { StyleSheet } from 'react-native';
import { useTheme } from '@/theme/context';
import type { IconComponent } from '@/theme/icons/types';
import type { ColorPair } from '@/theme/types';
import { Button, reversed, type ButtonProps } from './Button';
import type { ButtonIcon } from './ButtonTitle';
import { WrapperIcon } from './WrapperIcon';

/**
 * Height and width are left out because `sizeButton` sets both.
 */
export type ButtonRoundProps = Omit<ButtonProps, 'children' | 'heightButton' | 'widthButton'> & {
  sizeButton?: number;
  Icon?: IconComponent;
  icon?: ButtonIcon;
  iconColors?: ColorPair;
  /** Drawn after the icon. */
  children?: ButtonProps['children'];
};

export function ButtonRound({
  sizeButton = 48,
  Icon,
  icon,
  iconColors,
  backgroundColors,
  containerStyle,
  style,
  children,
  ...props
}: ButtonRoundProps) {
  const colors = useTheme().theme.button.round;

  return (
    <Button
      {...props}
      backgroundColors={backgroundColors ?? colors.background}
      heightButton={sizeButton}
      widthButton={sizeButton}
      containerStyle={[{ borderRadius: sizeButton }, containerStyle]}
      style={[styles.center, style]}
    >
      {(state) => {
        // The caller's pair comes first, then the theme's, then the background pair swapped: a
        // background of [A, B] gives an icon that is B at rest and A while pressed. `rest` stands
        // before `icon.style`, so a background colour given there replaces it.
        const [rest, pressed] = iconColors ?? colors.icon ?? reversed(state.colorsDefault);
        return (
          <>
            {Icon && (
              <WrapperIcon
                rerenderSize
                {...icon}
                Icon={Icon}
                style={[{ backgroundColor: rest }, icon?.style]}
                pressed={state.wasPressed ? { color: pressed, progress: state.animPress } : undefined}
              />
            )}
            {children?.(state)}
          </>
        );
      }}
    </Button>
  );
}

const styles = StyleSheet.create({ center: { alignItems: 'center', justifyContent: 'center' } });
