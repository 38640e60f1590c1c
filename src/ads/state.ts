import { atom } from 'jotai';
import { createLocalStorageAtom, getsAsync } from '@/core/persisted';

export type AdRuntime = {
  /** Ads may be requested. */
  ready: boolean;
  idKnown: boolean;
  idAllowed: boolean;
  reason: 'init' | 'resolved' | 'timeout' | 'error';
};

/** The ad switch: ads run while it is on. */
export const isAdState = createLocalStorageAtom<boolean>('is_ad', false, [
  getsAsync.getAsyncBoolean,
  getsAsync.setAsyncValue,
]);

export const adRuntimeState = atom<AdRuntime>({ ready: false, idKnown: false, idAllowed: false, reason: 'init' });

/** The sponsor's interstitial on screen. */
export const adInterstitialModalState = atom<Record<string, unknown> | null>(null);
