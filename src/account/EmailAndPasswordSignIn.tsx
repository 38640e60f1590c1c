/*
 * A button that signs in with the address and password it is given. A press starts
 * signInWithPassword and hands its result, with the caller's handlers, to runMethod; the button
 * keeps no state of its own.
 */
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { MethodButton } from './signIn/MethodButton';
import { runMethod, signInWithPassword, type SignInHandlers } from './signIn/methods';

type EmailAndPasswordSignInProps = SignInHandlers & { email: string; password: string };

/** For administrators' tests: signs in to the account with this address, or creates it. */
export function EmailAndPasswordSignIn({ email, password, ...handlers }: EmailAndPasswordSignInProps) {
  const t = useTranslate();
  const title = t('signIn.withEmailAndPassword');
  return (
    <MethodButton
      {...testID('sign_in_email', title)}
      title={title}
      background="#000000"
      color="#FFFFFF"
      pressedOpacity={0.55}
      onPress={() => runMethod(signInWithPassword(email, password), handlers)}
    />
  );
}
