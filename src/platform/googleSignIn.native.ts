import * as sdk from '@react-native-google-signin/google-signin';
import { inOwnWindow } from './inner/ownWindows';
import type { GoogleSignIn } from './types/signIn';

export type { GoogleSignInResponse } from './types/signIn';
export const GoogleSignin: GoogleSignIn = {
  ...sdk.GoogleSignin,
  signIn: () => inOwnWindow(sdk.GoogleSignin.signIn),
};
