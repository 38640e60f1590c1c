/*
 * Keeps the settings of the ad tests and fills their gaps. The stored value may be partial, null
 * or of the wrong shape, so `useAdTest` hands out only what `effective` has checked against the
 * defaults; changes are written back to the stored value.
 */
import { useAtom } from 'jotai';
import { RESET } from 'jotai/utils';
import { GAM_BANNER_SIZES, GAM_BANNER_UNIT_ID, GAM_DEFAULT_BANNER_SIZE } from '@/ads/placements';
import { createLocalStorageAtom, getsAsync, type PersistedAtom } from '@/core/persisted';
import { settings } from '@/platform/settings';

type AdTest<Fields> = { atom: PersistedAtom<Partial<Fields> | null>; defaults: Fields };

/** What an administrator tries out; it outlives a restart. */
const createAdTest = <Fields extends object>(name: string, defaults: Fields): AdTest<Fields> => ({
  atom: createLocalStorageAtom<Partial<Fields> | null>(`admin_dashboard_${name}`, defaults, [
    { read: getsAsync.getAsyncObject.read as (key: string) => Partial<Fields> | null | undefined },
    getsAsync.setAsyncValue,
  ]),
  defaults,
});

const DEFAULT_HEIGHT = 60;

const partnerUnit = (name: string) =>
  `/${settings.adNetworkCode}/ca-mb-app-pub-${settings.adPublisherNumber}-tag/${name}`;

export const bannerTest = createAdTest('banner', {
  unitId: GAM_BANNER_UNIT_ID,
  size: GAM_DEFAULT_BANNER_SIZE as string,
  validSizes: GAM_BANNER_SIZES.join(','),
  height: DEFAULT_HEIGHT,
});

export const adaptiveBannerTest = createAdTest('adaptive_banner', {
  unitId: partnerUnit('adaptive-banner'),
  height: DEFAULT_HEIGHT,
});

export const interstitialTest = createAdTest('interstitial', { unitId: partnerUnit('interstitial') });

/** A missing, empty or unreadable field counts as its default. */
export const effective = <Fields extends object>(stored: Partial<Fields> | null, defaults: Fields): Fields =>
  Object.fromEntries(
    Object.entries(defaults).map(([name, value]) => {
      // With a default of 60, a stored 90 is kept, while '90', 0 and a missing height all give 60.
      const kept = stored?.[name as keyof Fields];
      return [name, kept && typeof kept === typeof value ? kept : value];
    }),
  ) as Fields;

/**
 * '90' gives 90; text that isn't a number, and zero, give the default height.
 */
export const readHeight = (text: string): number => Number(text) || DEFAULT_HEIGHT;

/**
 * Spaces around the commas don't matter: '320x50 , 300x250' gives two clean sizes.
 */
export const readSizes = (text: string): string[] => text.split(',').map((size) => size.trim());

export function useAdTest<Fields extends object>({ atom, defaults }: AdTest<Fields>) {
  const [stored, setStored] = useAtom(atom);
  return {
    values: effective(stored, defaults),
    // Builds on the previous value, so other fields survive; spreading null adds nothing, so an
    // empty store will do.
    change: (fields: Partial<Fields>) => setStored((previous) => ({ ...previous, ...fields })),
    // RESET removes the stored entry, after which the defaults hold again.
    reset: () => setStored(RESET),
  };
}
