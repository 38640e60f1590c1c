import * as v from 'valibot';
import type { AdPlacementKey } from '@/core/shared/adContext';
import { locale } from '@/platform/locale';
import { settings } from '@/platform/settings';

const AdSponsorScheme = v.object({
  scriptSrc: v.string(),
  countries: v.union([v.string(), v.array(v.string())]),
  unitIdParent: v.optional(v.string()),
  showForViews: v.number(),
  /** Nothing at all is shown. */
  disabled: v.optional(v.boolean()),
  /** The ad manager's ad comes instead… */
  disabledSponsor: v.optional(v.boolean()),
  /** …or not even that. */
  disabledAdmob: v.optional(v.boolean()),
});

const AdSponsorInterstitialScheme = v.object({
  ...AdSponsorScheme.entries,
  scriptSrcHorizontal: v.string(),
  title: v.optional(v.string()),
  titleNumberOfLines: v.optional(v.number()),
});

type SponsorEntry = v.InferOutput<typeof AdSponsorScheme>;
export type SponsorInterstitialEntry = v.InferOutput<typeof AdSponsorInterstitialScheme>;

/** A sponsor's page is shown, rather than switched off. */
export const isSponsorShown = ({ disabled, disabledSponsor }: SponsorEntry): boolean => !disabled && !disabledSponsor;

/** Every n-th view, the first n not before n were seen. */
export const IsViewsAd = ({ showForViews }: SponsorEntry, views: number): boolean =>
  views !== 0 && showForViews !== 0 && views % showForViews === 0;

export const IsCountyInclude = ({ countries }: Pick<SponsorEntry, 'countries'>, country?: string): boolean =>
  country !== undefined && (typeof countries === 'string' ? countries === country : countries.includes(country));

const LOCAL_SERVICES = settings.servicesUrl.replace(/services$/, '');
const isScriptAddress = (address: string): boolean =>
  /^https:\/\//i.test(address) || address.startsWith(LOCAL_SERVICES);

const isObject = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;

/** With the fields of its parent below its own, where that makes an entry. */
function readEntry(table: Record<string, unknown>, key: AdPlacementKey): unknown {
  const own = Object.hasOwn(table, key) ? table[key] : undefined;
  if (!isObject(own) || typeof own.unitIdParent !== 'string') return own;
  const parent = Object.hasOwn(table, own.unitIdParent) ? table[own.unitIdParent] : undefined;
  const merged = { ...(isObject(parent) ? parent : {}), ...own };
  return v.is(AdSponsorScheme, merged) ? merged : own;
}

/** The sponsor's entry that holds for a placement now; without `views` it holds at any count. */
export function getSponsorInterstitialAd(
  key: AdPlacementKey,
  views: number | undefined,
  table: Record<string, unknown>,
): SponsorInterstitialEntry | undefined {
  const { success, output: entry } = v.safeParse(AdSponsorInterstitialScheme, readEntry(table, key));
  if (!success) return undefined;
  if (views !== undefined && !IsViewsAd(entry, views)) return undefined;
  if (!IsCountyInclude(entry, locale.country())) return undefined;
  const isSafe = isScriptAddress(entry.scriptSrc) && isScriptAddress(entry.scriptSrcHorizontal);
  return isSafe || !isSponsorShown(entry) ? entry : undefined;
}
