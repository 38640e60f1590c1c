import * as sdk from '@react-native-firebase/storage';
import type { StorageSdk } from './types/storage';

export type * from './types/storage';
export const { deleteObject, getDownloadURL, getStorage, putFile, ref }: StorageSdk = sdk;

/** iOS names the port. */
const STORED = /^https:\/\/firebasestorage\.googleapis\.com(?::443)?\/v0\/b\/([^/]+)\/o\//;

/** Whether an address is that of a file in the app's own storage. */
export const isStoredFile = (address: string): boolean =>
  STORED.exec(address)?.[1] === sdk.ref(sdk.getStorage()).bucket;
