/*
 * Connects the attribution service to analytics: install data and deep links become events, and
 * the outcome of the start goes to the log.
 */
import { attribution } from '@/platform/attribution';
import { settings } from '@/platform/settings';
import { analytics } from '../analytics';
import { errorText, logLine } from '../crashLog';

const TRACKING_ANSWER_SECONDS = 10;

/**
 * Null and undefined count as having no fields, so callers needn't check for them first.
 */
const hasFields = (data: object | null | undefined): data is Record<string, unknown> =>
  Object.keys(data ?? {}).length > 0;

/** Starts the service that tells where installs come from; its listeners stand before it starts. */
export function appsFlyerInit(): void {
  attribution.onInstallConversionData(({ data }) => {
    // The flag is compared as the text 'true'. Every other answer counts as a later launch and
    // becomes an event only if it has fields.
    if (data?.is_first_launch === 'true') {
      analytics.log('first_launch', data);
      return;
    }
    logLine('This is not first launch');
    if (hasFields(data)) analytics.log('launch', data);
  });
  attribution.onDeepLink((result) => {
    if (result.status === 'success' && result.deepLinkStatus === 'FOUND' && hasFields(result.data)) {
      analytics.log('deep_link', result);
    }
  });
  // The caller doesn't wait for the start, and a rejection ends as a log line.
  attribution
    .initSdk({
      devKey: settings.attributionKey,
      appId: settings.iosStoreId,
      isDebug: false,
      onInstallConversionDataListener: true,
      onDeepLinkListener: true,
      timeToWaitForATTUserAuthorization: TRACKING_ANSWER_SECONDS,
    })
    .then(
      (answer) => logLine(`success: appsFlyer.initSdk ${answer}`),
      (error: unknown) => logLine(`error: appsFlyer.initSdk ${errorText(error)}`),
    );
}
