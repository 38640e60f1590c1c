import { atom } from 'jotai';
import type { ThemeColor } from '@/theme/types';
import { createLocalStorageAtom, getObject, getsAsync } from '../persisted';

type LastLocation = {
  latitude: number;
  longitude: number;
  latitudeDelta?: number;
  longitudeDelta?: number;
};

const isLocation = (value: LastLocation | null | undefined): boolean =>
  Number.isFinite(value?.latitude) && Number.isFinite(value?.longitude);

/** True once the launch has opened its first screen. */
export const appReadyState = atom(false);

/** Launches so far, this one included once it was counted. */
export const countEntryState = createLocalStorageAtom<number>('countEntry', 0, [
  getsAsync.createAsyncEffect((key) => {
    const count = getsAsync.getAsyncNumber.read(key);
    return Number.isFinite(count) ? count : undefined;
  }),
  getsAsync.setAsyncValue,
]);

export const lastLocationState = createLocalStorageAtom<LastLocation | null>('lastLocation', null, [
  getsAsync.createAsyncEffect((key) => {
    const location = getObject<LastLocation | null>(key);
    return isLocation(location) ? location : undefined;
  }),
  getsAsync.setAsyncValue,
]);

export const subscribeTokensState = createLocalStorageAtom<boolean>('subscribeTokens', false, [
  getsAsync.getAsyncBoolean,
  getsAsync.setAsyncValue,
]);

export const themeColorState = createLocalStorageAtom<ThemeColor>('theme', 'auto', [
  getsAsync.createAsyncEffect((key) => getsAsync.getAsyncString.read(key) as ThemeColor | undefined),
  getsAsync.setAsyncValue,
]);
