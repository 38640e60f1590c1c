/*
 * Sets the ad flag once mounted and shares it through context with the ad actions. The return ads
 * are built on those same actions and hear of app state changes only while the flag is on.
 */
import { useAtom } from 'jotai';
import { useEffect, useLayoutEffect, useMemo, useState, type PropsWithChildren } from 'react';
import { AdContext } from '@/core/shared/adContext';
import { appState } from '@/platform/appState';
import { createAdActions } from './interstitial/adActions';
import { createReturnAds } from './interstitial/returnAds';
import { isAdState } from './state';

/** Switches the ads on, and gives every screen what it does with them. */
export function AdProvider({ children }: PropsWithChildren) {
  const [isAd, setAd] = useAtom(isAdState);
  // State with an initializer rather than a memo, so one instance lasts as long as the provider.
  const [ad] = useState(createAdActions);
  const [{ setIsBackAction, onAppState }] = useState(() => createReturnAds(ad));
  useLayoutEffect(() => setAd(true), [setAd]);
  useEffect(() => {
    if (!isAd) return undefined;
    const subscription = appState.subscribe(onAppState);
    return () => subscription.remove();
  }, [isAd, onAppState]);

  // The actions keep their identity, so consumers get a new value only when the flag changes.
  const value = useMemo(() => ({ isAd, ad, setIsBackAction }), [isAd, ad, setIsBackAction]);
  return <AdContext value={value}>{children}</AdContext>;
}
