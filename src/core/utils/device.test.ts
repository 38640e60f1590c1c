import { attribution } from '@/platform/attribution';
import * as calendar from '@/platform/calendar';
import * as linking from '@/platform/linking';
import { orientation } from '@/platform/orientation';
import { outsideLog } from '@/platform/standIns/outsideLog';
import { setPermission } from '@/platform/standIns/permissionsStandIn';
import { setLocationServices } from '@/platform/locationServices';
import { storeReview } from '@/platform/review';
import { settings } from '@/platform/settings';
import { splash } from '@/platform/splash';
import { systemUi } from '@/platform/standIns/systemUi';
import * as consent from '@/platform/trackingConsent';
import { analytics } from '../analytics';
import * as config from '../remoteConfig/getters';
import { hour } from '../times';
import { appsFlyerInit } from './appsFlyer';
import { buildFightEventCalendarNotes, presentFightEventInDeviceCalendar } from './eventCalendar';
import { inAppReview } from './inAppReview';
import { lockScreen } from './lockScreen';
import { cameraPermissions, galleryPermissions, locationPermissions, messagingPermissions } from './permissions';
import { shareEvent } from './share';
import { showLocation } from './showLocation';
import { hideSplashScreen } from './splashScreen';
import { IDFA } from './trackingConsent';

// The copy of the real module is a plain object, so a test can assign os on it. The calendar code
// reads os when it is called, so a change takes effect without importing it again.
jest.mock('@/platform/os', () => ({ ...jest.requireActual('@/platform/os') }));
const platform = jest.requireMock<{ os: string }>('@/platform/os');

/**
 * A timer fires only after the promise callbacks already queued have run, so after this wait a
 * dialog that hangs on resolved promises is open.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve));
const press = async (text: string) => {
  systemUi.press(text);
  await settled();
};
const titles = () => systemUi.dialogs().map(({ title }) => title);

// Resetting comes before the check, so a test that leaves a dialog open fails by itself and
// doesn't hand its spies or platform to the next one.
afterEach(() => {
  platform.os = 'android';
  jest.restoreAllMocks();
  expect(titles()).toEqual([]);
});

describe('permissions', () => {
  it('asks once and remembers the answer', async () => {
    // Both calls are made before any answer, and one press must settle the two of them.
    const requests = [messagingPermissions.request(), messagingPermissions.request()];
    await settled();
    await press('Allow');
    expect(await Promise.all(requests)).toEqual([true, true]);
    // Nothing is pressed from here on: a request that waited for a dialog would never finish.
    expect(await messagingPermissions.request()).toBe(true);
    expect(await galleryPermissions.request()).toBe(true);
  });

  it('shows the way to the settings after a refusal, and stays false', async () => {
    const request = cameraPermissions.request();
    await settled();
    await press("Don't allow");
    expect(titles()).toEqual(['Camera are Turned Off for "Corvane"']);
    await press('Now');
    // The request is answered with false although the settings are open; the switch turned on
    // below shows only in a later check().
    expect(await request).toBe(false);
    expect(titles()).toEqual(['Settings']);
    systemUi.dialogs()[0]?.switches?.[0]?.toggle();
    await press('Back to Corvane');
    expect(await cameraPermissions.check()).toBe(true);
  });

  // One press on the question and one on the alert have to answer both callers. A second alert
  // would show up in the count of titles or remain after the press.
  it('shares one question and one alert among those who ask at the same time', async () => {
    const requests = [locationPermissions.request(), locationPermissions.request()];
    await settled();
    await press("Don't allow");
    expect(titles()).toHaveLength(1);
    await press('Next time');
    expect(titles()).toEqual([]);
    expect(await Promise.all(requests)).toEqual([false, false]);
  });

  it('tells whether the location services stay off', async () => {
    await expect(locationPermissions.enabler()).resolves.toBe('already-enabled');
    setLocationServices(false);
    const prompt = locationPermissions.enabler();
    await settled();
    // Pressed without the helper's wait: the prompt rejects here, and the expectation on the next
    // line has to be attached before that rejection counts as unhandled.
    systemUi.press('No, thanks');
    await expect(prompt).rejects.toMatchObject({ code: 'ERR00' });
  });
});

describe('places on the map', () => {
  // Drops all that comes before "/maps", so the rows compare only path and query.
  const opened = () => outsideLog.entries().map(({ value }) => String(value).replace(/^.*\/maps/, '/maps'));
  const query = 'Arena, 5 Main St';

  // Coordinates win over the query and open directions. The pair 0, 0 counts as no coordinates, so
  // the address is used instead. With half a pair and a blank query, a search opens in which the
  // absent longitude is 0; with nothing at all it searches for 0,0.
  it.each([
    [{ coordinates: { latitude: 40.75, longitude: -73.99 }, query }, '/maps/dir/?api=1&destination=40.75%2C-73.99'],
    [{ coordinates: { latitude: 0, longitude: 0 }, query }, '/maps/dir/?api=1&destination=Arena%2C%205%20Main%20St'],
    [{ coordinates: { latitude: 5 }, query: ' ' }, '/maps/search/?api=1&query=5%2C0'],
    [{}, '/maps/search/?api=1&query=0%2C0'],
  ])('opens %j', async (target, expected) => {
    await showLocation(target);
    expect(opened().at(-1)).toBe(expected);
    systemUi.press('Back to Corvane');
  });

  it('tries the next form when one does not open, and fails with the last', async () => {
    const open = jest.spyOn(linking, 'openURL').mockRejectedValue(new Error('No maps'));
    await expect(showLocation({ coordinates: { latitude: 1, longitude: 2 }, query })).rejects.toThrow('No maps');
    // Every attempt is refused, so the count shows that three forms are tried before the error
    // gets out.
    expect(open).toHaveBeenCalledTimes(3);
  });
});

it('shares the link of an event', async () => {
  const result = shareEvent({ type: 'events', identifier: 'abc', title: 'A & B' });
  // The share sheet stays open until a target is chosen, so the press must come before the result
  // is awaited.
  await press('Messages');
  expect(await result).toEqual({ action: 'sharedAction' });
  const message = `View on Corvane: A & B\n${settings.webOrigin}/events/abc`;
  expect(outsideLog.entries().at(-1)).toEqual({ kind: 'share', value: { message, target: 'Messages' } });
});

describe('calendar entry', () => {
  const eventUrl = 'https://site.example/events/1';

  // Four line breaks shrink to one blank line, and the markup goes. The blank watch link takes its
  // heading with it, while the blank price leaves the ticket link standing alone under "Tickets:".
  it('collects what is known into notes', () => {
    expect(
      buildFightEventCalendarNotes({
        description: '**Big** night  \r\n\r\n\r\n\r\nin town',
        how_to_watch_text: 'On *TV*',
        watch_online_link: ' ',
        ticket_price: ' ',
        tickets_url: ' https://t.example ',
        eventUrl,
      }),
    ).toBe(`Big night\n\nin town\n\nHow to watch:\nOn TV\n\nTickets:\nhttps://t.example\n\n${eventUrl}`);
    expect(buildFightEventCalendarNotes({ description: ' ' })).toBeUndefined();
  });

  // 3600 characters become 3499 and the ellipsis, 3500 together; a text of exactly 3500 is left
  // whole.
  it('cuts notes at 3500 characters', () => {
    const long = buildFightEventCalendarNotes({ description: 'x'.repeat(3600) });
    expect([long?.length, long?.at(-1)]).toEqual([3500, '…']);
    expect(buildFightEventCalendarNotes({ description: 'x'.repeat(3500) })).toBe('x'.repeat(3500));
  });

  it('fills in the dialog once the calendar may be used', async () => {
    platform.os = 'ios';
    const start_at = Date.UTC(2025, 0, 1, 20);
    // The finish equals the start, so the dialog must get an end one hour later. The blank url
    // must be left out, and the location keeps its leading blank.
    const entry = { title: 'Fight', start_at, finish_at: start_at, location: ' Arena', url: ' ' };
    // A blocked permission brings up no question, just the alert that leads to the settings; "Next
    // time" closes it.
    setPermission('calendar', 'blocked');
    const refused = presentFightEventInDeviceCalendar(entry);
    await settled();
    await press('Next time');
    expect(await refused).toBe('permission_denied');

    setPermission('calendar', 'granted');
    const present = jest.spyOn(calendar, 'presentEventCreatingDialog');
    const saved = presentFightEventInDeviceCalendar(entry);
    await settled();
    await press('Save');
    expect(await saved).toBe('saved');
    expect(present).toHaveBeenCalledWith({
      title: 'Fight',
      startDate: '2025-01-01T20:00:00.000Z',
      endDate: new Date(start_at + hour).toISOString(),
      location: ' Arena',
      allDay: false,
    });
    const canceled = presentFightEventInDeviceCalendar(entry);
    await settled();
    await press('Cancel');
    expect(await canceled).toBe('canceled');
  });

  // The platform is android again after the reset, and there even a press on "Save" gives no proof
  // of saving. The start of 0 is a valid time, the beginning of 1970.
  it('counts nothing as saved where the calendar never tells', async () => {
    setPermission('calendar', 'granted');
    const unknown = presentFightEventInDeviceCalendar({ title: 'Fight', start_at: 0 });
    await settled();
    await press('Save');
    expect(await unknown).toBe('canceled');
  });
});

// Free rotation needs both a tablet and the auto-rotate setting; either one missing means
// portrait.
it.each([
  [true, true, 'all'],
  [true, false, 'portrait'],
  [false, true, 'portrait'],
])('with auto-rotate %s a tablet (%s) is held in: %s', async (autoRotate, isTablet, expected) => {
  jest.spyOn(orientation, 'getAutoRotateState').mockImplementation((callback) => callback(autoRotate));
  lockScreen(Promise.resolve(isTablet));
  await settled();
  expect(orientation.wish).toBe(expected);
  // The tablet flag is turned round, which in the first two rows would change the result if the
  // call weren't held back by isMakeLockScreen. It is also passed as a plain value here, and as a
  // promise above.
  lockScreen(!isTablet, { isMakeLockScreen: () => false });
  await settled();
  expect(orientation.wish).toBe(expected);
});

// Launch 14 is a multiple of 7 and asks, launch 15 isn't. An interval of 0 must not ask at all.
it.each([
  [7, 14, 1],
  [7, 15, 0],
  [0, 14, 0],
])('asks for a review on every %d. launch: launch %d', async (every, count, times) => {
  jest.spyOn(config, 'getConfigNumber').mockReturnValue(every);
  const request = jest.spyOn(storeReview, 'requestReview').mockResolvedValue();
  await inAppReview(count);
  expect(request).toHaveBeenCalledTimes(times);
});

it('asks about tracking, and counts a failing platform as refused', async () => {
  const log = jest.spyOn(analytics, 'log');
  const ask = jest.spyOn(consent, 'getAdvertisingInfo');
  const answers = [];
  for (const isAdTrackingLimited of [true, false]) {
    ask.mockResolvedValue({ isAdTrackingLimited });
    answers.push(await IDFA({ duringLaunch: true }));
  }
  // A failure gives false like a refusal but logs no event, so the log below has two entries for
  // three answers.
  ask.mockRejectedValue(new Error('No SDK'));
  answers.push(await IDFA({ duringLaunch: true }));
  expect([answers, log.mock.calls]).toEqual([
    [false, true, false],
    [['idfa_blocked'], ['idfa_allowed']],
  ]);
});

it('logs where an install came from and which link opened it', () => {
  const log = jest.spyOn(analytics, 'log');
  const start = jest.spyOn(attribution, 'initSdk').mockResolvedValue('Success');
  const conversions = jest.spyOn(attribution, 'onInstallConversionData');
  const links = jest.spyOn(attribution, 'onDeepLink');
  appsFlyerInit();
  // The call order is counted across all mocks. The link listener has to be registered before the
  // SDK starts.
  expect(start.mock.invocationCallOrder[0]).toBeGreaterThan(links.mock.invocationCallOrder[0]!);

  const tellInstall = conversions.mock.calls[0]![0];
  const tellLink = links.mock.calls[0]![0];
  // The text 'true' and the boolean true lead to different events, and an empty or null payload to
  // none.
  for (const data of [{ is_first_launch: 'true' }, { is_first_launch: true }, {}, null]) tellInstall({ data });
  const link = { status: 'success', deepLinkStatus: 'FOUND', data: { to: 'news' } };
  // Of the three results just the first is logged: a link needs the status FOUND and data that
  // isn't empty.
  for (const result of [link, { ...link, data: {} }, { ...link, deepLinkStatus: 'NOT_FOUND' }]) tellLink(result);
  expect(log.mock.calls).toEqual([
    ['first_launch', { is_first_launch: 'true' }],
    ['launch', { is_first_launch: true }],
    ['deep_link', link],
  ]);
});

it('always uncovers the app', async () => {
  const warn = jest.spyOn(console, 'warn').mockReturnValue();
  await hideSplashScreen();
  expect(warn).not.toHaveBeenCalled();
  // Even when hiding fails, hideSplashScreen has to resolve; the failure ends as one warning.
  splash.module = { hide: () => Promise.reject(new Error('No splash')) };
  await hideSplashScreen();
  expect(warn).toHaveBeenCalledTimes(1);
});
