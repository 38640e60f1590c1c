import { atom } from 'jotai';
import type { RESET } from 'jotai/utils';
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

const persistedTheme = (key: string) =>
  createLocalStorageAtom<ThemeColor | null>(key, null, [
    getsAsync.createAsyncEffect((place) => getsAsync.getAsyncString.read(place) as ThemeColor | undefined),
    getsAsync.setAsyncValue,
  ]);

const chosenTheme = persistedTheme('theme');

/** What the account of this device has chosen on another one. */
export const accountThemeState = persistedTheme('accountTheme');

/** What was chosen on this device, else by the account; nothing while the system's look counts. */
export const storedThemeState = atom((get) => get(chosenTheme) ?? get(accountThemeState));

/** The theme in force. Setting it chooses it for this device. */
export const themeColorState = atom(
  (get): ThemeColor => get(storedThemeState) ?? 'auto',
  (_get, set, theme: ThemeColor | typeof RESET) => set(chosenTheme, theme),
);
