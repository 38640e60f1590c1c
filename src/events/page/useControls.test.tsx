/*
 * Presses the link actions of useControls and compares the ordered list of what reaches analytics,
 * ads, linking and topics. Spies and the ad context write into one shared list, so the order
 * across these services is checked too. A table drives the same steps for five link fields, and a
 * last test checks that the video modal opens its address once.
 */
import { act, render, renderHook } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { AdContext } from '@/core/shared/adContext';
import { analyticsService } from '@/platform/analytics';
import * as linking from '@/platform/linking';
import * as messaging from '@/platform/messaging';
import type { FightEvent } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { FightYoutubeModal } from '../FightYoutubeModal';
import { useControls, type EventPageControls } from '../useControls';

// The hook is mounted without a navigator, so its navigation is replaced.
jest.mock('@/core/shared/navigation', () => ({ useAppNavigation: () => ({ navigate: jest.fn() }) }));

/**
 * Emptied before each test, and once more within the table test before the video is pressed.
 */
let done: string[];
const note = (text: string) => void done.push(text);

beforeEach(() => {
  done = [];
  jest.spyOn(analyticsService, 'logEvent').mockImplementation(async (name) => note(name));
  jest.spyOn(linking, 'openURL').mockImplementation(async (url) => note(`open ${url}`));
  jest.spyOn(messaging, 'subscribeToTopic').mockImplementation(async (_messaging, topic) => note(`topic ${topic}`));
});
afterEach(() => jest.restoreAllMocks());

const ads = {
  isAd: true,
  ad: { show: (placement: string) => note(`ad ${placement}`), showByAction() {} },
  // Noted apart from a shown ad: "return ad" records a placement handed over for later, "ad" one
  // shown at once.
  setIsBackAction: (placement?: string) => note(`return ad ${placement}`),
};
const wrapper = ({ children }: PropsWithChildren) => <AdContext value={ads}>{children}</AdContext>;
/**
 * Mounts the hook for an event that has just the given fields changed.
 */
const mount = (fields: Partial<FightEvent>) =>
  renderHook(() => useControls(sampleEvent(1, -50, fields)), { wrapper }).result;

const SITE = 'https://watch.example.com/1';
const YOUTUBE = 'https://youtu.be/abc';

/**
 * The logs stand apart from the rest because a video address is expected to give the logs alone,
 * without opening a link or joining a topic.
 */
type Case = [field: keyof FightEvent, action: keyof EventPageControls, logs: string[], rest: string[]];
const cases: Case[] = [
  [
    'tickets_url',
    'onGetTickets',
    ['state_tickets_tap_active', 'get_tickets_tap'],
    ['return ad get_tickets', `open ${SITE}`],
  ],
  [
    'watch_online_link',
    'onWatchOnline',
    ['state_watch_online_tap_active', 'how_to_watch_tap'],
    ['return ad how_to_watch', `open ${SITE}`, 'topic watchOnline'],
  ],
  [
    'full_fight_url',
    'onWatchFullFight',
    ['state_full_fight_tap_active', 'watch_full_fight'],
    [`open ${SITE}`, 'topic watchFullFight'],
  ],
  [
    'watch_highlights_url',
    'onWatchHighlights',
    ['state_watch_highlights_tap_active', 'watch_highlights'],
    ['return ad highlights', `open ${SITE}`, 'topic watchHightLights'],
  ],
  [
    'full_card_highlight_url',
    'onWatchFullCardHighlight',
    ['state_full_fight_highlight_tap_active', 'watch_full_card_highlight'],
    [`open ${SITE}`, 'topic watchFullCardHighLight'],
  ],
];

// The three stages share one helper: addresses to refuse, a web address, then a video.
it.each(cases)('%s opens outside the app, and only when it is a web address', async (field, action, logs, rest) => {
  // Each press mounts the hook anew, so no state is carried from one address to the next.
  const press = async (url: string) => {
    const controls = mount({ [field]: url });
    await act(async () => void (await (controls.current[action] as () => unknown)()));
    return controls;
  };
  // An empty text, an address without a scheme and three schemes other than the web's. None may
  // leave a trace, not even in analytics.
  for (const url of ['', 'watch.example.com/1', 'javascript:alert(1)', 'corvane://settings', 'tel:110'])
    await press(url);
  expect(done).toEqual([]);
  // The space in front must be gone from the address that is opened.
  await press(` ${SITE}`);
  expect(done).toEqual([...logs, ...rest]);
  // Tickets have no video stage, so their case ends here.
  if (field === 'tickets_url') return;

  done = [];
  const controls = await press(YOUTUBE);
  // A video address is held in watchYoutube instead of being opened by the action.
  expect([done, controls.current.watchYoutube?.url]).toEqual([logs, YOUTUBE]);
  act(() => controls.current.onCloseWatchYoutube());
  // Closing shows the video_content ad as its last act and clears the held address.
  expect([done.at(-1), controls.current.watchYoutube]).toEqual(['ad video_content', null]);
});

// The first render opens the trimmed address and reports closed. A new onPressOutside alone must
// not open it a second time, and a blank address opens nothing but still reports closed, so the
// caller's state can be reset.
it('opens a video once, whatever is drawn around it', () => {
  const { rerender } = render(<FightYoutubeModal visible url={` ${YOUTUBE} `} onPressOutside={() => note('closed')} />);
  rerender(<FightYoutubeModal visible url={` ${YOUTUBE} `} onPressOutside={() => note('closed again')} />);
  expect(done).toEqual([`open ${YOUTUBE}`, 'closed']);
  rerender(<FightYoutubeModal visible={false} url={YOUTUBE} />);
  rerender(<FightYoutubeModal visible url=" " onPressOutside={() => note('closed empty')} />);
  expect(done).toEqual([`open ${YOUTUBE}`, 'closed', 'closed empty']);
});
