import { atom } from 'jotai';
import type { EventEmitter } from '@/core/hooks/createEventEmitter';
import { createLocalStorageAtom, getObject, getsAsync } from '@/core/persisted';
import { readBannerCreativeSize, type BannerSize } from './banner/bannerSize';
import type { SponsorInterstitialEntry } from './sponsor/sponsorEntry';

type AdRuntime = {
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

/**
 * What the last banner came to, which is what the next one most likely will: it keeps the right
 * room from its first frame on. The very first one is expected to come: most do.
 */
export const lastBannerSizeState = createLocalStorageAtom<BannerSize>('ad_banner_size', { width: 468, height: 60 }, [
  getsAsync.createAsyncEffect((key) => readBannerCreativeSize(getObject(key))),
  getsAsync.setAsyncValue,
]);
export const isBannerExpectedState = createLocalStorageAtom<boolean>('ad_banner_expected', true, [
  getsAsync.getAsyncBoolean,
  getsAsync.setAsyncValue,
]);

type SponsorPage = SponsorInterstitialEntry & {
  /** Of the request that it answers. */
  id: number;
  closeEvent: EventEmitter;
};

/** The sponsor's page on screen. */
export const adInterstitialModalState = atom<SponsorPage | null>(null);
