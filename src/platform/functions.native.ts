import * as sdk from '@react-native-firebase/functions';
import type { FunctionsSdk } from './types/functions';

export type * from './types/functions';
export const { getFunctions, httpsCallable }: FunctionsSdk = sdk;
