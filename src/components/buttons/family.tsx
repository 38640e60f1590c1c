/*
 * Presets of `ButtonTitle` and `ButtonRound`: two colour variants, two ways back, and two buttons
 * that fill the height of their parent. The place of `{...props}` decides what a caller can
 * change: what stands before it is a default, while what follows has already been merged with the
 * caller's value.
 */
import { StyleSheet } from 'react-native';
import { useIsNarrow } from '@/core/hooks/useIsNarrow';
import { navigationGoBack } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { useTheme } from '@/theme/context';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { testID } from '@/theme/testID';
import { ButtonRound, type ButtonRoundProps } from './ButtonRound';
import { ButtonTitle, type ButtonTitleProps } from './ButtonTitle';

/**
 * The colours are taken out of the props and joined with `??`, so an explicit undefined still
 * gives the theme's pair.
 */
export function ButtonTitleSecondary({ backgroundColors, ...props }: ButtonTitleProps) {
  const { secondary } = useTheme().theme.button.title;
  return <ButtonTitle {...props} backgroundColors={backgroundColors ?? secondary} />;
}

/**
 * Differs from the secondary button only in the theme pair it falls back to.
 */
export function ButtonTitleDanger({ backgroundColors, ...props }: ButtonTitleProps) {
  const { danger } = useTheme().theme.button.title;
  return <ButtonTitle {...props} backgroundColors={backgroundColors ?? danger} />;
}

/**
 * Goes back unless the caller passes its own `onPress`. With `back` false no background is drawn,
 * and a long translation shrinks to 70% of its size at the least.
 */
export function ButtonBack({ containerStyle, titleColor, ...props }: ButtonTitleProps) {
  const t = useTranslate();
  const { theme } = useTheme();
  return (
    <ButtonTitle
      {...testID('back_button', t('back'))}
      alt
      back={false}
      Icon={icons.Back}
      icon={BACK_ICON}
      title={t('back')}
      adjustsFontSizeToFit
      minimumFontScale={0.7}
      onPress={navigationGoBack}
      {...props}
      titleColor={titleColor ?? theme.button.back}
      containerStyle={[styles.fullHeight, containerStyle]}
    />
  );
}

/**
 * Has no visible text, so the label is what names it to screen readers. At 40 it is smaller than
 * the default round button of 48.
 */
export function ButtonBackRound({ containerStyle, ...props }: ButtonRoundProps) {
  const t = useTranslate();
  return (
    <ButtonRound
      alt
      Icon={icons.Close}
      icon={CLOSE_ICON}
      sizeButton={40}
      onPress={navigationGoBack}
      accessibilityLabel={t('back')}
      {...props}
      containerStyle={[styles.besideContent, containerStyle]}
    />
  );
}

/**
 * On a narrow window the title is undefined and only the icon is drawn; the accessibility label
 * keeps the word. The caller supplies `onPress`.
 */
export function ButtonShare({ containerStyle, style, titleColor, ...props }: ButtonTitleProps) {
  const t = useTranslate();
  const { theme } = useTheme();
  const isNarrow = useIsNarrow();
  return (
    <ButtonTitle
      alt
      back={false}
      Icon={icons.Share}
      // A title bar has no room for the word in every language.
      title={isNarrow ? undefined : t('share')}
      accessibilityLabel={t('share')}
      adjustsFontSizeToFit
      minimumFontScale={0.7}
      {...props}
      titleColor={titleColor ?? theme.button.share}
      containerStyle={[styles.fullHeight, containerStyle]}
      style={[styles.atEnd, style]}
    />
  );
}

/**
 * Brings no title, icon or action of its own, so these come from the caller; its text colours are
 * those of the share button.
 */
export function ButtonSave({ containerStyle, style, titleColor, ...props }: ButtonTitleProps) {
  const { theme } = useTheme();
  return (
    <ButtonTitle
      alt
      back={false}
      adjustsFontSizeToFit
      minimumFontScale={0.7}
      {...props}
      titleColor={titleColor ?? theme.button.share}
      containerStyle={[styles.fullHeight, containerStyle]}
      style={[styles.besideTitle, style]}
    />
  );
}

/**
 * `ButtonTitle` and `ButtonRound` spread `icon` after their own `rerenderSize`, so the false given
 * here wins.
 */
const BACK_ICON = { widthIcon: 9, heightIcon: 16, rerenderSize: false };
const CLOSE_ICON = { widthIcon: 16, heightIcon: 16, rerenderSize: false };

/**
 * `minHeight: 0` undoes the minimum of 48 that `ButtonTitle` sets by default, so the button can
 * fit a lower parent.
 */
const styles = StyleSheet.create({
  fullHeight: { height: '100%', minHeight: 0, maxWidth: '100%' },
  // Long words need the room towards the title.
  atEnd: { paddingLeft: 0 },
  besideTitle: { paddingLeft: THEME_SPACE.md },
  besideContent: { marginHorizontal: THEME_SPACE.xl },
});
