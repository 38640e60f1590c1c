import type { ImageSource as CacheSource } from 'expo-image';

import { pictureUrl } from '@/core/utils/pictureUrl';
import { os, osVersion, runtime } from '@/platform/os';
import type { ImageData } from '@/services/records/image';

export type Priority = 'low' | 'normal' | 'high';

/** A picture packed with the app: a number on phones, a local address with its size in browsers. */
export type ImageResource = number;

export type ImageRecord = { uri?: string; headers?: Record<string, string>; priority?: Priority };

export type ImageDataSource = { image_data?: ImageData | null; type: 'src' | 'thumb_src' };

const LAST_OLD_API_LEVEL = 26;
const isOldAndroid = runtime === 'native' && os === 'android' && Number(osVersion) <= LAST_OLD_API_LEVEL;

/** True on the old Android devices that draw pictures without the disk cache. */
export const isDefaultImage = (): boolean => isOldAndroid;

export function isImageResource(source: unknown): source is ImageResource {
  if (typeof source === 'number') return true;
  if (runtime === 'native' || typeof source !== 'object' || source === null || !('uri' in source)) return false;
  return typeof source.uri === 'string' && source.uri.startsWith('/') && 'width' in source;
}

/** A picture that is its own address. */
const isPictureData = (uri: unknown): uri is string => typeof uri === 'string' && uri.startsWith('data:image/');

/** What the image cache loads; nothing for a source that it can't use. */
export function toCacheSource(source: unknown): CacheSource | ImageResource | undefined {
  if (isImageResource(source)) return source;
  if (typeof source !== 'object' || source === null || !('uri' in source)) return undefined;
  const uri = isPictureData(source.uri) ? source.uri : pictureUrl(source.uri);
  return uri ? { uri, headers: (source as ImageRecord).headers } : undefined;
}
