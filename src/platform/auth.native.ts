import * as sdk from '@react-native-firebase/auth';
import type { AuthSdk } from './types/auth';

export type * from './types/auth';
export const {
  AppleAuthProvider,
  auth,
  createUserWithEmailAndPassword,
  GoogleAuthProvider,
  onAuthStateChanged,
  reauthenticateWithCredential,
  signInAnonymously,
  signInWithCredential,
  signInWithCustomToken,
  signInWithEmailAndPassword,
  signOut,
  updateProfile,
}: AuthSdk = { ...sdk, auth: () => sdk.getAuth() };
