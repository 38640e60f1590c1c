/*
 * Tests both makers of interstitials: the actions that pick a sponsor's page or an ad of the ad
 * manager, and the ads on return. The platform's interstitial is replaced by mocks that keep their
 * listeners in a list, and tell plays an event to them. What a caller hears lands in heard as name
 * and event, in order. The return tests use a fake show and a set clock instead.
 */
import { adminKeySelector } from '@/core/admin/flags';
import * as config from '@/core/remoteConfig/getters';
import type { AdContextValue } from '@/core/shared/adContext';
import { store } from '@/core/store';
import { Alert } from '@/platform/alert';
import { interstitial, type InterstitialEvent } from '@/platform/interstitial';
import { locale } from '@/platform/locale';
import { GAM_INTERSTITIAL_UNIT_ID } from '../placements';
import { adInterstitialModalState, adRuntimeState, isAdState } from '../state';
import { createAdActions } from './adActions';
import { createReturnAds } from './returnAds';

const sponsor = {
  scriptSrc: 'https://sponsor.example/high.js',
  scriptSrcHorizontal: 'https://sponsor.example/wide.js',
  countries: 'US',
  showForViews: 1,
};

let table: Record<string, object>;
let numbers: Record<string, number>;
let listeners: Array<[InterstitialEvent, () => void]>;
let heard: string[];
let ad: AdContextValue['ad'];

/**
 * Filtering first gives a list of its own, so listeners that are removed while it runs don't
 * disturb it.
 */
const tell = (type: InterstitialEvent) => listeners.filter(([name]) => name === type).forEach(([, listen]) => listen());
/**
 * Passes on the promise of ad.show, so awaiting it waits for the request and the opening, not for
 * the close.
 */
const show = (placement: string, name = placement) =>
  ad.show(placement, { onEvent: ({ type }) => void heard.push(`${name} ${type}`) });

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation();
  table = {};
  numbers = { adReturnFromBack: 45, reminderShowAdByPress: 3 };
  listeners = [];
  heard = [];
  jest.spyOn(config, 'getConfigObject').mockImplementation(() => table as never);
  jest.spyOn(config, 'getConfigNumber').mockImplementation((key) => numbers[key]!);
  jest.spyOn(locale, 'country').mockReturnValue('US');
  jest.spyOn(interstitial, 'requestAd').mockImplementation(async () => tell('adLoaded'));
  jest.spyOn(interstitial, 'showAd').mockImplementation(async () => tell('adOpened'));
  jest.spyOn(interstitial, 'addEventListener').mockImplementation((type, listener) => {
    const entry: [InterstitialEvent, () => void] = [type, listener];
    listeners.push(entry);
    return { remove: () => void (listeners = listeners.filter((one) => one !== entry)) };
  });
  store.set(isAdState, true);
  store.set(adRuntimeState, { ready: true, idKnown: true, idAllowed: true, reason: 'resolved' });
  store.set(adInterstitialModalState, null);
  // New actions begin with no views and no presses, so no count leaks from one test to the next.
  ad = createAdActions();
});
afterEach(() => jest.restoreAllMocks());

test('an ad of the ad manager, from its request to its end', async () => {
  const shown = show('event_results');
  await shown;
  tell('adClosed');
  expect(heard.map((event) => event.split(' ')[1])).toEqual(['adLoaded', 'adOpened', 'adClosed', 'break']);
  expect(listeners).toEqual([]);
});

test.each<[string, () => void, string[]]>([
  ['the ads are off', () => store.set(isAdState, false), ['off', 'break']],
  [
    'nobody knows yet how ads may be asked for',
    () => store.set(adRuntimeState, { ready: false, idKnown: false, idAllowed: false, reason: 'init' }),
    ['off', 'break'],
  ],
  ['the placement is switched off', () => (table = { reminder: { ...sponsor, disabled: true } }), ['off', 'break']],
  [
    'neither the sponsor nor the ad manager may show one',
    () => (table = { reminder: { ...sponsor, disabledSponsor: true, disabledAdmob: true } }),
    ['off', 'break'],
  ],
  [
    'the request is refused',
    () => jest.spyOn(interstitial, 'requestAd').mockRejectedValue(new Error('refused')),
    ['adFailedToLoad', 'break'],
  ],
  [
    'the request fails, and says so twice',
    () =>
      jest.spyOn(interstitial, 'requestAd').mockImplementation(async () => {
        // This event already ends the request; the error thrown next reaches the catch as well and
        // must add nothing to heard.
        tell('adFailedToLoad');
        throw new Error('no ad');
      }),
    ['adFailedToLoad', 'break'],
  ],
  [
    'it can’t be opened',
    () => jest.spyOn(interstitial, 'showAd').mockRejectedValue(new Error('expired')),
    ['adLoaded', 'adFailedToLoad', 'break'],
  ],
])('ends when %s', async (_name, arrange, events) => {
  // One view, so that the sponsor's turn has come.
  await show('highlights');
  // Ends the first ad; its listeners would otherwise put lines named highlights among those of the
  // reminder.
  tell('adClosed');
  heard = [];
  // Arranged only now, since ads that are off from the start would leave the count of views at 0.
  arrange();
  await show('reminder');
  expect(heard).toEqual(events.map((event) => `reminder ${event}`));
});

// The first reminder finds 0 views, so it goes to the ad manager and makes it 1. The second then
// has its page and makes it 2, which is a step of 2 for foreground; that page replaces the
// reminder's and so ends it. The friend's key isn't among INTERSTITIAL_ADS, so views don't matter
// to it. Foreground is still in the state then and gets a second emit, but heard shows its end
// once.
test('a sponsor’s page comes at its step, and ends when it is closed or another takes its place', async () => {
  table = { reminder: sponsor, foreground: { ...sponsor, showForViews: 2 }, banner_of_a_friend: sponsor };
  await show('reminder');
  expect(store.get(adInterstitialModalState)).toBeNull();
  tell('adClosed');
  heard = [];

  void show('reminder');
  void show('foreground');
  expect(heard).toEqual(['reminder adClosed', 'reminder break']);
  store.get(adInterstitialModalState)?.closeEvent.emit();
  // Any other key has its page at once.
  void show('banner_of_a_friend', 'friend');
  store.get(adInterstitialModalState)?.closeEvent.emit();
  expect(heard.slice(2)).toEqual(['foreground adClosed', 'foreground break', 'friend adClosed', 'friend break']);
});

test('administrators hear which ad it was, after everybody else', async () => {
  // The real get is kept for all other atoms; the spy would otherwise call itself.
  const get = store.get;
  jest
    .spyOn(store, 'get')
    .mockImplementation(((atom: never) =>
      atom === (adminKeySelector('isShowAdInfo') as never) ? true : get(atom)) as typeof get);
  jest.spyOn(Alert, 'alert').mockImplementation((...texts) => void heard.push(`alert ${texts.join(' ')}`));
  await show('reminder');
  tell('adClosed');
  expect(heard.slice(-2)).toEqual(['reminder break', `alert reminder ${GAM_INTERSTITIAL_UNIT_ID}`]);
});

// A press modulo the cap must be 0: with 3 that holds for 3 and 6, with 1 for each press. A cap of
// 0 counts as none.
test.each([
  [3, [3, 6]],
  [1, [1, 2, 3, 4, 5, 6, 7]],
  [0, [1, 2, 3, 4, 5, 6, 7]],
])('a cap of %i shows an ad at these presses', (cap, turns) => {
  numbers.reminderShowAdByPress = cap;
  const request = jest.spyOn(interstitial, 'requestAd').mockResolvedValue();
  const seen: number[] = [];
  store.set(isAdState, false);
  // This press with the ads off must not count; if it did, a cap of 3 would show ads at presses 2
  // and 5.
  ad.showByAction('reminder', { action: 'reminderShowAdByPress' });
  store.set(isAdState, true);
  for (let press = 1; press <= 7; press += 1) {
    request.mockClear();
    ad.showByAction('reminder', { action: 'reminderShowAdByPress' });
    // The request starts before showByAction returns, so there is nothing to await.
    if (request.mock.calls.length) seen.push(press);
  }
  expect(seen).toEqual(turns);
});

describe('coming back', () => {
  const second = 1000;
  // A number is the time in seconds at which the state arrives; arm names the placement for the
  // next return, and break ends the ad shown last.
  type Step = ['background' | 'inactive' | 'active', number] | ['arm', string] | ['break'];

  // The threshold is 45 seconds and must be exceeded, so 45 shows nothing and 46 does. Returning
  // at 30 forgets the departure, so becoming active at 76 after mere inactivity shows nothing. An
  // ad still up blocks the next, even after 140 seconds away.
  test.each<[string, Step[], string[]]>([
    [
      'after half a minute',
      [
        ['background', 0],
        ['active', 30],
      ],
      [],
    ],
    [
      'after exactly the threshold',
      [
        ['background', 0],
        ['active', 45],
      ],
      [],
    ],
    [
      'after a long time',
      [
        ['background', 0],
        ['active', 46],
      ],
      ['foreground'],
    ],
    [
      'soon, and once more without having left',
      [
        ['background', 0],
        ['active', 30],
        ['inactive', 40],
        ['active', 76],
      ],
      [],
    ],
    [
      'from a page that the app opened',
      [
        ['arm', 'get_tickets'],
        ['background', 0],
        ['active', 500],
        ['background', 501],
        ['active', 510],
      ],
      ['get_tickets'],
    ],
    [
      'from directions, armed once they were open',
      [
        ['background', 0],
        ['arm', 'bar_action'],
        ['active', 30],
      ],
      ['bar_action'],
    ],
    [
      'while the last ad is still up',
      [
        ['background', 0],
        ['active', 50],
        ['background', 60],
        ['active', 200],
      ],
      ['foreground'],
    ],
    [
      'after the last ad has ended',
      [['background', 0], ['active', 50], ['break'], ['background', 60], ['active', 200]],
      ['foreground', 'foreground'],
    ],
  ])('%s', (_name, steps, expected) => {
    const clock = jest.spyOn(Date, 'now');
    const shown: string[] = [];
    let end = () => {};
    const returns = createReturnAds({
      show(placement, options) {
        shown.push(placement);
        end = () => options?.onEvent?.({ type: 'break' });
      },
      showByAction() {},
    });
    for (const [step, value] of steps) {
      if (step === 'arm') returns.setIsBackAction(value as string, true);
      else if (step === 'break') end();
      else {
        clock.mockReturnValue((value as number) * second);
        returns.onAppState(step);
      }
    }
    expect(shown).toEqual(expected);
  });

  // With 0, even 1000 seconds away bring no foreground ad; an armed placement is shown all the
  // same, with no options.
  test('a threshold of 0 leaves only the ads after an action', () => {
    numbers.adReturnFromBack = 0;
    const show = jest.fn();
    const returns = createReturnAds({ show, showByAction() {} });
    const clock = jest.spyOn(Date, 'now').mockReturnValue(0);
    returns.onAppState('background');
    clock.mockReturnValue(1000 * second);
    returns.onAppState('active');
    expect(show).not.toHaveBeenCalled();
    returns.setIsBackAction('highlights', true);
    returns.onAppState('active');
    expect(show.mock.calls).toEqual([['highlights']]);
  });
});
