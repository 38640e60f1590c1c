import * as sdk from '@react-native-firebase/storage';
import type { StorageSdk } from './types/storage';

export type * from './types/storage';
export const { deleteObject, getDownloadURL, getStorage, putFile, ref }: StorageSdk = sdk;
