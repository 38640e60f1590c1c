/*
 * Tests the app's wrappers for ads, web pages, videos, notifications, queries, the calendar and
 * tracking against simulated native modules. The tests play the phone: they send device events or
 * call the handlers of drawn native views, then check the callbacks, the promises or the recorded
 * calls. The record grows from test to test, which is why lastCall searches it from its end.
 * Timers are real except in the last test, which fakes them and sets them back.
 */
import { act, type ReactElement } from 'react';
import { DeviceEventEmitter, Dimensions, Linking, Platform } from 'react-native';
import { createRoot } from 'test-renderer';
import { VimeoPlayer } from '@/news/video/VimeoPlayer';
import { notificationBaseToNotificationDisplay } from '@/notifications/records/conversions';
import { AdBanner } from '@/platform/AdBanner';
import { AdBannerAdaptive } from '@/platform/AdBannerAdaptive';
import { appState } from '@/platform/appState';
import { attribution } from '@/platform/attribution';
import { presentEventCreatingDialog } from '@/platform/calendar';
import { collection, getFirestore, limit, onSnapshot, orderBy, query, startAfter, where } from '@/platform/documents';
import { Inert } from '@/platform/Inert';
import { InlinePage } from '@/platform/InlinePage';
import { interstitial } from '@/platform/interstitial';
import { localNotifications } from '@/platform/localNotifications';
import { getAdvertisingInfo } from '@/platform/trackingConsent';
import { VideoPlayer } from '@/platform/VideoPlayer';
import { fanPhoto } from '@/services/fanPhoto';
import { contentService, serviceFetch } from '@/services/serviceFetch';
import { calls } from './nativeSide';
import { setAppState } from './systemSide';

// These mocks have no answers of their own; the tests that need one fetch the mock with
// requireMock and set it.
jest.mock('expo-calendar/legacy', () => ({ createEventInCalendarAsync: jest.fn() }));
jest.mock('expo-tracking-transparency', () => ({
  getAdvertisingIdAsync: jest.fn(),
  requestTrackingPermissionsAsync: jest.fn(),
}));

/**
 * Five real milliseconds are enough for timers without a delay and the promises behind them.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));
/**
 * Gives the arguments without the name. It throws when the method was never called, so a missing
 * call fails the test at once.
 */
const lastCall = (name: string) => calls.findLast(([called]) => called === name)!.slice(1);

it('plays interstitials one after the other, and tells every listener', async () => {
  const heard: string[] = [];
  for (const type of ['adLoaded', 'adOpened', 'adClosed', 'adFailedToLoad'] as const)
    interstitial.addEventListener(type, () => heard.push(type));
  const tell = (type: string, error?: object) => {
    // Read anew for each event, so it always belongs to the ad that was asked for last.
    const requestId = lastCall('RNGoogleMobileAdsInterstitialModule.interstitialLoad')[0];
    const content = { adUnitId: '/1/ad', requestId, eventName: 'google_mobile_ads_interstitial_event' };
    DeviceEventEmitter.emit('rnapp_google_mobile_ads_interstitial_event', { ...content, body: { type, error } });
  };
  interstitial.setAdUnitID('/1/ad');
  const states: string[] = [];
  const subscription = appState.subscribe((status) => states.push(status));

  const first = interstitial.requestAd();
  // The request has to reach the native module first, since tell takes the id from that call.
  await settled();
  tell('loaded');
  await first;
  await interstitial.showAd();
  // On Android it is a window of its own.
  if (Platform.OS === 'android') setAppState('background');
  // On Android the background was reported before this event, so the app state can't rely on it to
  // know that an ad is up.
  tell('opened');
  tell('closed');
  await settled();
  // The first 'active' is the return from the ad; the other two are a person leaving the app and
  // coming back.
  if (Platform.OS === 'android') for (const state of ['active', 'background', 'active'] as const) setAppState(state);
  const second = interstitial.requestAd();
  await settled();
  tell('error', { code: 'no-fill', message: 'No ad' });
  await expect(second).rejects.toThrow('No ad');
  // The first ad is used up and the second never loaded, so nothing is left to show.
  await expect(interstitial.showAd()).rejects.toThrow('There is no ad');
  expect(heard).toEqual(['adLoaded', 'adOpened', 'adClosed', 'adFailedToLoad']);
  // The background under the ad is told as 'inactive', the later one as what it is. On iOS the
  // test changes no state, so the list stays empty.
  expect(states).toEqual(Platform.OS === 'android' ? ['inactive', 'active', 'background', 'active'] : []);
  subscription.remove();
});

// The refused addresses resemble the accepted ones: another bucket on the same host, a deeper
// subdomain, a known host before an @ (where it is only a user name, the host being spy.example),
// and plain http. Port 443 is the default of https and changes nothing.
it.each([
  ['https://firebasestorage.googleapis.com/v0/b/corvane.example/o/usersPublic%2Fmia%2Fmia?alt=media&token=t', true],
  ['https://firebasestorage.googleapis.com:443/v0/b/corvane.example/o/usersPublic%2Fmia%2Fmia?alt=media', true],
  ['https://lh3.googleusercontent.com/a/photo=s96-c', true],
  ['https://firebasestorage.googleapis.com/v0/b/spy.example/o/logo.png', false],
  ['https://8.8.8.8.bc.googleusercontent.com/logo.png', false],
  ['https://lh3.googleusercontent.com@spy.example/logo.png', false],
  ['http://lh3.googleusercontent.com/a/photo', false],
  ['https://spy.example/logo.png', false],
  ['data:image/png;base64,', false],
])('loads the photo of a fan only where its host learns nothing: %s', (address, isLoaded) => {
  expect(fanPhoto(address)).toBe(isLoaded ? address : '');
});

function createBanner() {
  const root = createRoot();
  const props = {
    adUnitID: '/1/banner',
    onAdLoaded: jest.fn(),
    onSizeChange: jest.fn(),
    onAdFailedToLoad: jest.fn(),
    onAppEvent: jest.fn(),
  };
  return {
    props,
    // Waiting inside act lets effects and the state they set later be drawn before the test goes
    // on.
    draw: (banner: ReactElement) =>
      act(async () => {
        root.render(banner);
        await settled();
      }),
    // Knows the native banner by its sizeConfig and looks it up at each call, so it gives the
    // current props, or undefined when no banner was drawn.
    find: () => root.container.queryAll(({ props: given }) => 'sizeConfig' in given)[0]?.props,
  };
}

it('asks for a banner once, the wanted size first, and tells the size of the ad alone', async () => {
  const { props, draw, find } = createBanner();
  // Every call makes a new array of sizes, as a parent that draws again would.
  const drawAgain = () => draw(<AdBanner {...props} adSize="320x50" validAdSizes={['468x60', '320x50']} />);
  await drawAgain();
  const { sizeConfig, onNativeEvent } = find()!;
  const tell = (type: string, height: number) =>
    act(() => onNativeEvent({ nativeEvent: { type, width: 320, height } }));
  // The wanted 320x50 moves to the front and isn't repeated where the valid sizes name it again.
  expect(sizeConfig.sizes).toEqual(['320x50', '468x60']);
  // A size told before the ad has loaded isn't the ad's, and the expectations below find no trace
  // of this 50.
  await tell('onSizeChange', 50);
  await tell('onAdLoaded', 100);
  await tell('onSizeChange', 120);
  const size = { width: 320, height: 100 };
  // The same size has another form on each platform, and here it is the 100 told on loading.
  expect(props.onAdLoaded).toHaveBeenCalledWith(
    Platform.OS === 'ios' ? { measurements: { adWidth: 320, adHeight: 100 } } : { gadSize: size },
  );
  // One call only: of the heights 50, 100 and 120, just the 120 that came after loading is passed
  // on.
  expect(props.onSizeChange.mock.calls).toEqual([[expect.objectContaining({ width: 320, height: 120 })]]);
  await drawAgain();
  // The very same object, not merely an equal one: a new one would be a changed prop for the
  // native view, which could ask for another ad.
  expect(find()!.sizeConfig).toBe(sizeConfig);
});

it('asks for whole points only, and for nothing that is no size', async () => {
  // A screen width with a fraction, as Android has when its pixels don't divide evenly by the
  // scale.
  jest.spyOn(Dimensions, 'get').mockReturnValue({ width: 411.43, height: 800.6, scale: 2.625, fontScale: 1 });
  const adaptive = createBanner();
  await adaptive.draw(<AdBannerAdaptive {...adaptive.props} maxHeight={60.5} />);
  // Both are cut, not rounded: 411.43 becomes 411 and 60.5 becomes 60.
  expect(adaptive.find()!.sizeConfig.sizes).toEqual(['411x60']);
  const wrong = createBanner();
  // The wanted size is a good one, yet a single bad entry in the list is enough: no banner is
  // drawn and the failure is told.
  await wrong.draw(<AdBanner {...wrong.props} adSize="320x50" validAdSizes={['320x', '']} />);
  expect(wrong.find()).toBeUndefined();
  expect(wrong.props.onAdFailedToLoad).toHaveBeenCalledWith(expect.objectContaining({ code: 'invalid-size' }));
});

it('opens outside what a page of a sponsor leads to, and leaves its inner frames alone', async () => {
  const onLeave = jest.fn();
  const root = createRoot();
  const page = <InlinePage html="<a>" title="Offer" onLoading={() => {}} onPress={() => {}} onLeave={onLeave} />;
  await act(async () => root.render(page));
  const { onShouldStartLoadWithRequest: ask } = root.container.queryAll(
    ({ props }) => 'onShouldStartLoadWithRequest' in props,
  )[0]!.props;
  // Asks as the native web view does before it loads an address, and gives back the answer sent to
  // it, which is the first argument of that call.
  const isLoaded = (url: string, isTopFrame: boolean) => {
    // Android never says which frame it is.
    const frame = Platform.OS === 'ios' ? { isTopFrame } : {};
    act(() => ask({ nativeEvent: { url, lockIdentifier: 1, ...frame } }));
    return lastCall('RNCWebViewModule.shouldStartLoadWithLockIdentifier')[0];
  };
  expect(isLoaded('about:blank', true)).toBe(true);
  // On Android nothing says that this is an inner frame, so the address alone has to be enough to
  // let it load.
  expect(isLoaded('data:text/html,Ad', false)).toBe(true);
  expect(isLoaded('https://sponsor.example/offer', true)).toBe(false);
  // Called once, so neither the page's own start nor the inner frame counted as leaving.
  expect(onLeave.mock.calls).toEqual([['https://sponsor.example/offer']]);
});

it('opens outside what the title of a Vimeo video leads to, and nothing but pages', async () => {
  // Mocked so that nothing is really opened and the promise resolves.
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue(undefined as never);
  const root = createRoot();
  await act(async () => root.render(<VimeoPlayer vimeoUrl="https://player.example/video/1" />));
  const [frame] = root.container.queryAll(({ props }) => 'onLayout' in props);
  // No layout happens in a test, so the frame is told its width by hand before the player is
  // looked for.
  await act(async () => frame!.props.onLayout({ nativeEvent: { layout: { width: 300 } } }));
  // Phones tell only those that say they want to know.
  const [player] = root.container.queryAll(({ props }) => props.hasOnOpenWindowEvent === true);
  for (const targetUrl of ['https://video.example/1', 'tel:123'])
    act(() => player!.props.onOpenWindow({ nativeEvent: { targetUrl } }));
  // The 'tel:' address is dropped; only the web page got through.
  expect(open.mock.calls).toEqual([['https://video.example/1']]);
});

it('keeps what lies in an inert view in the window', async () => {
  const root = createRoot();
  const draw = async (inert: boolean) => {
    await act(async () => root.render(<Inert inert={inert} testID="inert" />));
    return root.container.queryAll(({ props }) => props.testID === 'inert')[0]!.props.collapsable;
  };
  // React Native may leave out a native view that only arranges its children. False forbids that,
  // and it has to hold in both states, not just while the view is inert.
  expect([await draw(false), await draw(true)]).toEqual([false, false]);
});

// Whether the flag comes as a boolean or as a text, the listener gets a text. In the last case
// JSON.stringify drops the undefined flag, so the event comes without it.
it.each([
  [true, 'true'],
  ['true', 'true'],
  [false, 'false'],
  [undefined, undefined],
])('reads AppsFlyer’s first launch %j as %j', (told, expected) => {
  const listener = jest.fn();
  const stop = attribution.onInstallConversionData(listener);
  const data = { af_status: 'Organic', is_first_launch: told };
  // The event carries its content as JSON text, so the wrapper has to parse it before it can
  // change the flag.
  DeviceEventEmitter.emit('onInstallConversionDataLoaded', JSON.stringify({ status: 'success', data }));
  expect(listener.mock.calls[0][0].data).toEqual({ af_status: 'Organic', is_first_launch: expected });
  stop();
});

it('draws videos so that their frame can cut off the corners', async () => {
  const root = createRoot();
  const video = <VideoPlayer uri="https://local.example/a.mp4" paused muted onLoad={() => {}} onError={() => {}} />;
  await act(async () => root.render(video));
  // On Android a SurfaceView lies in a layer of its own, which rounded corners of a parent don't
  // clip; a TextureView is drawn like any other view.
  expect(root.container.queryAll(({ props }) => props.surfaceType === 'textureView')).toHaveLength(1);
});

it('shows what the app makes of a push message', async () => {
  const data = { id: '7', title: 'A new fight', description: 'Tonight', image: 'https://local.example/a.png' };
  await localNotifications.displayNotification(notificationBaseToNotificationDisplay({ data, receivingTime: 1 }));
  const [shown] = lastCall('NotifeeApiModule.displayNotification');
  expect(shown).toMatchObject({ id: '7', title: 'A new fight' });
  // The image travels as an attachment on iOS and as the picture of the style on Android. Fields
  // that aren't named here may differ.
  expect(shown).toMatchObject(
    Platform.OS === 'ios'
      ? { ios: { attachments: [{ url: data.image }] } }
      : { android: { channelId: 'boxing', smallIcon: 'notification_icon', style: { picture: data.image } } },
  );
});

it('takes the app’s queries', () => {
  const messages = collection(getFirestore(), 'chat', '12', 'messages');
  // Passes if the SDK accepts the query without throwing. The listener is stopped at once by
  // calling what onSnapshot returns.
  onSnapshot(query(messages, orderBy('created_at', 'desc'), startAfter(5), limit(20)), () => {})();
  const scorecards = collection(getFirestore(), 'scorecards');
  // The dot leads into a nested field: event_id inside user_scorecard.
  onSnapshot(query(scorecards, where('user_scorecard.event_id', '==', 5), limit(1)), () => {})();
  // The call is recorded as soon as it is made, so there is nothing to wait for; the collection's
  // path is one of its arguments.
  expect(lastCall('RNFBFirestoreCollectionModule.collectionOnSnapshot')).toContain('scorecards');
});

// An event that was deleted in the dialog counts as canceled, since none is left in the calendar;
// the other answers only change to capitals.
it.each([
  ['saved', 'SAVED'],
  ['done', 'DONE'],
  ['canceled', 'CANCELED'],
  ['deleted', 'CANCELED'],
])('reads the calendar’s answer "%s" as %s', async (action, expected) => {
  jest.requireMock('expo-calendar/legacy').createEventInCalendarAsync.mockResolvedValue({ action });
  const event = { title: 'Fight', startDate: '', endDate: '', allDay: false };
  expect(await presentEventCreatingDialog(event)).toEqual({ action: expected });
});

// Tracking is free only with both consent and a real id: the second case has consent but an id of
// nothing but zeros, the third has neither.
it.each([
  [true, '6d92078a-8246-4ba4-ae5b-76104861e7dc', false],
  [true, '00000000-0000-0000-0000-000000000000', true],
  [false, null, true],
])('with consent %s and the id %s, tracking is limited: %s', async (granted, id, expected) => {
  const tracking = jest.requireMock('expo-tracking-transparency');
  tracking.requestTrackingPermissionsAsync.mockResolvedValue({ granted });
  tracking.getAdvertisingIdAsync.mockResolvedValue(id);
  expect(await getAdvertisingInfo({ check: true })).toEqual({ isAdTrackingLimited: expected });
});

it('learns from a request that the services are down, and then that they are back', async () => {
  // Faked before the waiter is made, so that the timers it sets are the ones the test moves.
  jest.useFakeTimers();
  const hear = jest.fn();
  contentService.waiter(hear, { isRestless: true });
  const request = jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Network request failed'));
  const ask = () => serviceFetch(contentService, 'https://local.example/events', {});
  // Nobody told the service that it is down; this failed request is its only sign.
  await expect(ask()).rejects.toThrow('Network');
  await jest.advanceTimersByTimeAsync(20_000);
  // An implementation rather than one fixed value, because the body of a Response can be read only
  // once and each try needs a new one.
  request.mockImplementation(async () => new Response('{"data":{}}'));
  expect(hear).not.toHaveBeenCalled();
  // Nothing was heard at 20 seconds and one call at 30, so a try in between found the service
  // back.
  await jest.advanceTimersByTimeAsync(10_000);
  expect(hear).toHaveBeenCalledTimes(1);
  jest.useRealTimers();
});
