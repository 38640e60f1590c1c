/*
 * Wraps the shared title button so that a caller gives one background, one text colour and an
 * opacity, from which both colour pairs are built.
 */
import { ButtonTitle, type ButtonTitleProps } from '@/components/buttons';
import { opacify } from '@/theme/colour';

type MethodButtonProps = Omit<ButtonTitleProps, 'backgroundColors' | 'titleColor'> & {
  background: string;
  color: string;
  pressedOpacity: number;
};

/** The button of one way to sign in, in its provider's colours. */
export function MethodButton({ background, color, pressedOpacity, style, ...props }: MethodButtonProps) {
  // The caller's props are spread first, so they can't undo the single line or the full width; its
  // `style` comes last and wins over the centring.
  return (
    <ButtonTitle
      {...props}
      numberOfLines={1}
      adjustsFontSizeToFit
      minimumFontScale={0.7}
      backgroundColors={[background, opacify(background, pressedOpacity)]}
      titleColor={[color, opacify(color, pressedOpacity)]}
      containerStyle={{ width: '100%' }}
      style={[{ justifyContent: 'center' }, style]}
    />
  );
}
