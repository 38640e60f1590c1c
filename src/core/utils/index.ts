// For features. Core, services, theme and components import the single files.

export { getOrientation, getTablet } from '../shared/layout';
export { addressFormat, addressFormatStreet } from './address';
export { appsFlyerInit } from './appsFlyer';
export {
  CHICAGO_TZ,
  type TimeValue,
  parseChicagoInstant,
  formatChicagoScheduleLabel,
  formatChicagoClockLabel,
} from './chicagoTime';
export { dateFormat } from './dateFormat';
export { cutText } from './cutText';
export { descriptionMin } from './descriptionMin';
export { type Coordinates, DistanceMeters, DistanceToMile } from './distance';
export { howMuchTimePassed } from './elapsedTime';
export {
  type FightEventCalendarEntry,
  buildFightEventCalendarNotes,
  presentFightEventInDeviceCalendar,
} from './eventCalendar';
export { isString, isNumber, isNonNullable, toNumber, isUrl } from './guards';
export { type ImageSize, getAspectRatioCache, getAspectRatio } from './imageSizes';
export { inAppReview } from './inAppReview';
export { inOrder } from './inOrder';
export { isSame } from './isSame';
export { type LayoutMeasure, getLayoutMeasure } from './layoutMeasure';
export { lockScreen } from './lockScreen';
export { markdownToText } from './markdownToText';
export { moderationExpiryMs, isModerationActive } from './moderation';
export {
  type PermissionSet,
  permissionsAlert,
  createPermissions,
  cameraPermissions,
  galleryPermissions,
  locationPermissions,
  messagingPermissions,
} from './permissions';
export { oneLine } from './oneLine';
export { formatTwoLinePersonName, preventTrailingOrphan } from './personName';
export { absurd, absurdCreate, absurdValue, absurdSharedValue } from './placeholders';
export { getParam, getParams } from './queryString';
export { isLinkText, isLinkSegment } from './linkValues';
export { type RecordKey, isRecordId, toRecordKey, isSameRecord } from './recordKey';
export { keys, latestOnly, entries } from './records';
export { getSectionColumns, getSectionEndPlaceholderText } from './sections';
export { type ShareTarget, shareEvent, fightEventShareUrl } from './share';
export { type LocationTarget, showLocation } from './showLocation';
export { hideSplashScreen } from './splashScreen';
export { SystemNavigation } from './systemNavigation';
export { timeout, withTimeout } from './timeout';
export { IDFA } from './trackingConsent';
export { replaceUrl, getUrls, splitWrap, limitEmojis, validationText } from './userText';
export { isWatchVideoUrl, normalizeWatchVideoUrl, resolveFullFightWatchUrl } from './watchLinks';
export { toWebAddress } from './webAddress';
export { getFirstDayOfWeek, getFirstDayOfWeekDate } from './weekStart';
export {
  type NextFightWidgetSnapshot,
  buildNextFightWidgetSnapshot,
  setNextFightWidgetSnapshot,
} from './widgetSnapshot';
