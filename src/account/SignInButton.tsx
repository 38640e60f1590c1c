import { os } from '@/platform/os';
import { AppleSignIn } from './signIn/AppleSignIn';
import { GoogleSignIn } from './signIn/GoogleSignIn';
import { useSignIn } from './signIn/useSignIn';

type SignInButtonProps = {
  /** Runs when the attempt is over, successful or not; without it a success goes one screen back. */
  onEnd?: () => void;
};

/** The way to sign in on this platform, for wherever an account is needed. */
export function SignInButton({ onEnd }: SignInButtonProps) {
  const handlers = useSignIn(onEnd);
  return os === 'ios' ? <AppleSignIn {...handlers} /> : <GoogleSignIn {...handlers} />;
}
