import {
  getApiEnvironmentName,
  getApiUrl,
  getApiV1Url,
  getApiV2MobileUrl,
  LIVE_API,
  LOCAL_API,
  STAGE_API,
  VULTR_API,
} from './apiMode';
import { logBarAnalyticsEvent, sendBarAnalyticsEvent, useBarAnalytics } from '../content/barAnalytics';
import { boxers, boxersId, boxerSummaries } from '../content/boxers';
import { divisions, networks } from '../content/catalog';
import { events, eventsId, eventsMemorable } from '../content/events';
import { bars } from '../content/places';
import { news, newsId } from '../content/posts';
import { product, products, recordProductBuy, recordProductClick } from '../content/products';
import { settings } from '../content/settings';
import { clearFetchCache, getCache, getCacheTurn, removeKeyFamily, setCache, setCacheTurn } from './responseCache';

/** Everything the content service answers, and the cache before it. */
export const api = {
  events,
  eventsMemorable,
  eventsId,
  boxers,
  boxerSummaries,
  boxersId,
  news,
  newsId,
  products,
  product,
  recordProductClick,
  recordProductBuy,
  bars,
  networks,
  divisions,
  settings,
  sendBarAnalyticsEvent,
  logBarAnalyticsEvent,
  useBarAnalytics,
  getCache,
  setCache,
  removeKeyFamily,
  clearFetchCache,
  getCacheTurn,
  setCacheTurn,
  LIVE_API,
  VULTR_API,
  STAGE_API,
  LOCAL_API,
  getApiUrl,
  getApiV1Url,
  getApiV2MobileUrl,
  getApiEnvironmentName,
} as const;

export { getContentLocale, withContentLang } from './apiMode';
export { clearFetchCache } from './responseCache';
export { fullUrlFromThumb, promoteBoxerHeroImage } from '../content/images';
export {
  barLinkedToFight,
  barMatchesFightNetworks,
  barShowsEvent,
  barsLinkedEventToFightEvents,
  collectUpcomingNetworkIds,
  countPlacesByType,
  isBarsLinkedEventUpcoming,
  isPlaceTypeFilter,
  markerPlaceType,
  PLACE_TYPES,
  placeMatchesFilter,
} from '../content/placeRules';
