/*
 * Turns remote configuration values into typed ones, with a local default per key to fall back on.
 * Each getter passes a reading closure and its default to one shared wrapper, so a throw from the
 * service or from JSON.parse ends in the default. Empty text gives the default as well, except for
 * strings, where it is returned as it stands.
 */
import { remoteConfig } from '@/platform/remoteConfig';
import {
  DEFAULT_CONFIG_ARRAY,
  DEFAULT_CONFIG_BOOLEAN,
  DEFAULT_CONFIG_NUMBER,
  DEFAULT_CONFIG_OBJECT,
  DEFAULT_CONFIG_STRING,
  type ConfigArrayKey,
  type ConfigBooleanKey,
  type ConfigNumberKey,
  type ConfigObjectKey,
  type ConfigStringKey,
} from './defaults';

/** Nothing the service holds, or fails at, ever reaches a caller as an error. */
function guarded<T>(name: string, key: string, read: () => T, fallback: T): T {
  try {
    return read();
  } catch (error) {
    if (__DEV__) console.warn(`${name} ${key}`, error);
    return fallback;
  }
}

export function getConfigObject<K extends ConfigObjectKey>(key: K): (typeof DEFAULT_CONFIG_OBJECT)[K] {
  const fallback = DEFAULT_CONFIG_OBJECT[key];
  return guarded(
    'getConfigObject',
    key,
    () => {
      const text = remoteConfig.getString(key);
      const value = text ? JSON.parse(text) : null;
      // `typeof null` is 'object' too, hence the first check. An array passes: '[1]' gives [1],
      // while '42' gives the fallback.
      return value !== null && typeof value === 'object' ? value : fallback;
    },
    fallback,
  );
}

export function getConfigArray<K extends ConfigArrayKey>(key: K): (typeof DEFAULT_CONFIG_ARRAY)[K] {
  const fallback = DEFAULT_CONFIG_ARRAY[key];
  return guarded(
    'getConfigArray',
    key,
    () => {
      const text = remoteConfig.getString(key);
      const value = text ? JSON.parse(text) : null;
      return Array.isArray(value) ? value : fallback;
    },
    fallback,
  );
}

export function getConfigNumber(key: ConfigNumberKey): number {
  const fallback = DEFAULT_CONFIG_NUMBER[key];
  return guarded(
    'getConfigNumber',
    key,
    () => {
      const value = remoteConfig.getNumber(key);
      if (value !== 0) return value;
      // The service gives 0 for a missing value too; only the text tells.
      const text = remoteConfig.getString(key).trim();
      // '0' gives 0, while '' and 'often' give the fallback. Untrimmed, a text of blanks would
      // count as 0.
      return text && !Number.isNaN(Number(text)) ? Number(text) : fallback;
    },
    fallback,
  );
}

export function getConfigBoolean(key: ConfigBooleanKey): boolean {
  const fallback = DEFAULT_CONFIG_BOOLEAN[key];
  return guarded(
    'getConfigBoolean',
    key,
    () => {
      const text = remoteConfig.getString(key);
      // Any other text is false, even where the default is true: 'TRUE' and 'yes' both give false.
      return text ? text === 'true' || text === '1' : fallback;
    },
    fallback,
  );
}

export function getConfigString(key: ConfigStringKey): string {
  return guarded('getConfigString', key, () => remoteConfig.getString(key), DEFAULT_CONFIG_STRING[key]);
}
