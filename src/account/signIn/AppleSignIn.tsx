/*
 * Draws the Apple button and, on a press, passes `signInWithApple` to `runMethod`. The handlers
 * come in as the component's own props and go on unchanged; no state is kept here.
 */
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { icons } from '@/theme/icons';
import { MethodButton } from './MethodButton';
import { runMethod, signInWithApple, type SignInHandlers } from './methods';

export function AppleSignIn(handlers: SignInHandlers) {
  const t = useTranslate();
  return (
    <MethodButton
      {...testID('sign_in_apple', 'Sign using your Apple account!')}
      Icon={icons.Apple}
      icon={{ widthIcon: 19, heightIcon: 24 }}
      title={t('signIn.withApple')}
      background="#000000"
      color="#FFFFFF"
      pressedOpacity={0.55}
      onPress={() => runMethod(signInWithApple, handlers)}
    />
  );
}
