import { atom } from 'jotai';
import type { RESET } from 'jotai/utils';
import type { ThemeColor } from '@/theme/types';
import { createLocalStorageAtom, getObject, getsAsync } from '../persisted';
import { deviceChoice } from './deviceChoice';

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

export const themeChoice = deviceChoice('theme', 'accountTheme', (_text): _text is ThemeColor => true);
export const accountThemeState = themeChoice.ofAccount;

/** The theme in force: the system's look while nobody chose any. Setting it chooses it for this device. */
export const themeColorState = atom(
  (get): ThemeColor => get(themeChoice.inForce) ?? 'auto',
  (_get, set, theme: ThemeColor | typeof RESET) => set(themeChoice.inForce, theme),
);
