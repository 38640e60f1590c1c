export type BannerSize = { width: number; height: number };

/** Where an ad goes. */
export type Place = { width: number; windowHeight: number };

const isLength = (value: unknown): value is number => Number.isFinite(value) && (value as number) > 1;

/** The size of an ad, where that is what a report tells. */
export function readBannerCreativeSize(report?: { width?: unknown; height?: unknown } | null): BannerSize | undefined {
  const { width, height } = report ?? {};
  return isLength(width) && isLength(height) ? { width, height } : undefined;
}

/** How an ad is scaled to the width of its place. */
export function fitBannerToWidth(containerWidth: number, { width, height }: BannerSize) {
  const scale = isLength(containerWidth) && isLength(width) && isLength(height) ? containerWidth / width : 1;
  return { scale, fittedHeight: height * scale };
}

/** Of the window, for the screen is there for something else. */
const LARGEST_PART = 1 / 4;
/** 468x60, for which there is always room. */
const LOWEST = 60 / 468;

/** Whether an ad that fills the width leaves the screen usable. */
export const leavesRoom = (place: Place, ad: BannerSize): boolean =>
  ad.height / ad.width <= LOWEST || fitBannerToWidth(place.width, ad).fittedHeight <= place.windowHeight * LARGEST_PART;

/** Whether a report tells something new of an ad; the load's own word is always taken. */
export function chooseBannerCreativeSize(
  current: BannerSize | undefined,
  next: BannerSize,
  containerWidth: number,
  force = false,
): BannerSize | undefined {
  if (force || !current) return next;
  if (current.width === next.width && current.height === next.height) return undefined;
  // As wide as the place and wider than the ad: that is the view around it.
  const isStretched = containerWidth > 1 && next.width >= containerWidth - 1 && current.width + 1 < next.width;
  return isStretched ? undefined : next;
}
