import * as client from './localServices/storage';
import type { StorageSdk } from './types/storage';

export type * from './types/storage';
export const { deleteObject, getDownloadURL, getStorage, putFile, ref }: StorageSdk = client;
export const { isStoredFile } = client;
