import * as sdk from '@react-native-google-signin/google-signin';
import type { GoogleSignIn } from './types/signIn';

export type { GoogleSignInResponse } from './types/signIn';
export const GoogleSignin: GoogleSignIn = sdk.GoogleSignin;
