import { onlineManager } from '@tanstack/react-query';
import { useAtomValue } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { analytics } from '@/core/analytics';
import { useLatest } from '@/core/hooks';
import { orientationState } from '@/core/shared/layout';
import { store } from '@/core/store';
import type { AdError, AdLoadEvent, AdSize } from '@/platform/AdBanner';
import { os } from '@/platform/os';
import { logAd } from '../logAd';
import { GAM_DEFAULT_BANNER_SIZE, GAM_INLINE_BANNER_SIZES } from '../placements';
import { adRuntimeState, isBannerExpectedState, lastBannerSizeState } from '../state';
import {
  chooseBannerCreativeSize,
  leavesRoom,
  readBannerCreativeSize,
  type BannerSize,
  type Place,
} from './bannerSize';
import type { RefreshReason } from './useBannerRefresh';

const toSize = (text: string): BannerSize => {
  const [width = 0, height = 0] = text.split('x').map(Number);
  return { width, height };
};
const DEFAULT_SIZE = toSize(GAM_DEFAULT_BANNER_SIZE);

/** What is asked for in a place, the default first. */
const sizesFor = (place: Place): readonly string[] =>
  GAM_INLINE_BANNER_SIZES.filter((size) => leavesRoom(place, toSize(size)));

function logEvent(name: string, details: Record<string, unknown>): void {
  const info = Object.entries(details).map(([key, value]) => `${key}=${String(value)}`);
  analytics.log('ad_banner_app_event', { name, info: info.join(';') });
}

export type BannerRequest = {
  attempt: number;
  sizes: readonly string[];
  /** Of the sizes, the one that is asked for first. */
  primary: number;
};

/** What others' ads have come to most likely holds for the next one, too. */
const expectAd = (): boolean => onlineManager.isOnline() && store.get(isBannerExpectedState);

/** The room that the next ad most likely needs. */
function expectSize(place: Place): BannerSize {
  const last = store.get(lastBannerSizeState);
  return leavesRoom(place, last) ? last : DEFAULT_SIZE;
}

type BannerAd = Place & { path: string; isFocused: boolean };

/**
 * Asks the ad manager at `path` for an ad, in one size after the other, and knows how big the one is
 * that came into a place of that width.
 */
export function useBannerAd({ path, isFocused, ...place }: BannerAd) {
  const [request, setRequest] = useState<BannerRequest>(() => ({ attempt: 0, sizes: sizesFor(place), primary: 0 }));
  const { sizes, primary } = request;
  /** The ad on screen; it stays until the next one has come. */
  const [shown, setShown] = useState<BannerRequest>();
  const [size, setSize] = useState(() => expectSize(place));
  /** The place has room for an ad: one is there, or likely to come. */
  const [isOpen, setOpen] = useState(expectAd);
  // A tab is drawn long before it is opened, and others have had their ads since.
  const [wasFocused, setWasFocused] = useState(isFocused);
  if (wasFocused !== isFocused) {
    setWasFocused(isFocused);
    // A screen that is left stays as it is.
    if (isFocused && !shown) {
      setOpen(expectAd);
      setSize(expectSize(place));
    }
  }
  /** Of the ad that was asked for last; `size` stays that of the one before until this is known. */
  const known = useRef<BannerSize>(undefined);
  const { reason: runtimeReason } = useAtomValue(adRuntimeState);

  /** Each turn through the sizes begins with what the place has room for by then. */
  const ask = (index: number) => {
    known.current = undefined;
    setRequest(({ attempt, ...last }) => ({
      attempt: attempt + 1,
      sizes: index === 0 ? sizesFor(place) : last.sizes,
      primary: index,
    }));
  };
  const note = (report: Partial<AdSize> | undefined, force?: boolean) => {
    const told = readBannerCreativeSize(report);
    const next = told && chooseBannerCreativeSize(known.current, told, place.width, force);
    if (!next) return;
    known.current = next;
    if (next.width === size.width && next.height === size.height) return;
    setSize(next);
    store.set(lastBannerSizeState, next);
  };

  const latest = useLatest({ onTurn: () => primary !== 0 && ask(0) });
  useEffect(() => store.sub(orientationState, () => latest.onTurn()), [latest]);

  return {
    request,
    shown,
    size,
    isOpen,
    refresh(reason: RefreshReason) {
      logEvent('ad_banner_refresh', { reason, unitId: path, focused: true });
      ask(0);
    },
    onAdLoaded({ measurements, gadSize }: AdLoadEvent) {
      logAd('loading banner', path, `primary=${sizes[primary]}`, `validSizes=${sizes.join()}`, `platform=${os}`);
      setShown(request);
      setOpen(true);
      store.set(isBannerExpectedState, true);
      note(measurements ? { width: measurements.adWidth, height: measurements.adHeight } : gadSize, true);
    },
    onSizeChange: (report: AdSize) => note(report),
    onAdFailedToLoad({ code = 'unknown', message = 'unknown' }: AdError) {
      const next = (primary + 1) % sizes.length;
      const failure = { unitId: path, code, message };
      if (next === 0) {
        const tried = { runtimeReason, placement: 'multi_size', platform: os, primaryTriedAll: sizes.join() };
        logEvent('ad_banner_failed_to_load', { ...failure, ...tried });
        if (onlineManager.isOnline()) store.set(isBannerExpectedState, false);
        // An older ad stays until the next one has come.
        if (!shown) setOpen(false);
        return;
      }
      const change = { fromPrimary: sizes[primary], nextPrimary: sizes[next], platform: os };
      logEvent('ad_banner_retry_next_primary', { ...failure, ...change });
      ask(next);
    },
  };
}
