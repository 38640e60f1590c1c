import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { ConfigArrayKey, ConfigBooleanKey, ConfigNumberKey, ConfigObjectKey, ConfigStringKey } from './defaults';
import { getConfigArray, getConfigBoolean, getConfigNumber, getConfigObject, getConfigString } from './getters';
import { configSync } from './state';

function useConfigValue<K extends string, T>(read: (key: K) => T, key: K): T {
  // The compiler would keep the first value: it drops a dependency that isn't used.
  'use no memo';
  const isSynced = useAtomValue(configSync);
  // The remote values can only have changed when `configSync` did.
  return useMemo(() => {
    void isSynced;
    return read(key);
  }, [isSynced, key, read]);
}

export const useConfigObject = <K extends ConfigObjectKey>(key: K) => useConfigValue(getConfigObject<K>, key);
export const useConfigArray = <K extends ConfigArrayKey>(key: K) => useConfigValue(getConfigArray<K>, key);
export const useConfigNumber = (key: ConfigNumberKey) => useConfigValue(getConfigNumber, key);
export const useConfigBoolean = (key: ConfigBooleanKey) => useConfigValue(getConfigBoolean, key);
export const useConfigString = (key: ConfigStringKey) => useConfigValue(getConfigString, key);
