/*
 * Draws the Google button and, on a press, passes `signInWithGoogle` to `runMethod` along with the
 * handlers it got as props. Its colours are fixed and don't follow the theme; only the corner
 * radius comes from there.
 */
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_RADIUS } from '@/theme/palette';
import { MethodButton } from './MethodButton';
import { runMethod, signInWithGoogle, type SignInHandlers } from './methods';

export function GoogleSignIn(handlers: SignInHandlers) {
  const t = useTranslate();
  return (
    <MethodButton
      {...testID('sign_in_google', 'Sign using your Google account!')}
      Icon={icons.Google}
      icon={{ widthIcon: 19, heightIcon: 19 }}
      title={t('signIn.withGoogle')}
      background="#FFFFFF"
      color="#000000"
      pressedOpacity={0.65}
      style={{ borderWidth: 2, borderColor: '#E7E9EF', borderRadius: THEME_RADIUS.md }}
      onPress={() => runMethod(signInWithGoogle, handlers)}
    />
  );
}
