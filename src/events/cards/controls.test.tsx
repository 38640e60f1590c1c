/*
 * Runs useControlsList without a card and checks what leaves it: analytics names, the follow that
 * is kept, ads and calendar entries. A test usually opens the reminder dialog with remind, reads
 * its choices with buttons and answers with press. Before each test the platform is android again,
 * the log is empty, notifications are granted and the push calls succeed, so a test sets up only
 * what differs.
 */
import { act, renderHook, waitFor } from '@testing-library/react';
import type { PropsWithChildren } from 'react';
import { AdContext } from '@/core/shared/adContext';
import { analyticsService } from '@/platform/analytics';
import * as messaging from '@/platform/messaging';
import { outsideLog } from '@/platform/standIns/outsideLog';
import { setPermission } from '@/platform/standIns/permissionsStandIn';
import { systemUi } from '@/platform/standIns/systemUi';
import type { FightEvent } from '@/services/records';
import { deviceFollow } from '@/services/userData/deviceChoices';
import { sampleEvent } from '@/testing/sampleEvent';
import { useControlsList } from '../useControlsList';

// The copy is a plain object whose os can be assigned, which the exports of a module may not
// allow.
jest.mock('@/platform/os', () => ({ ...jest.requireActual('@/platform/os') }));
/**
 * This is the mocked module itself, so code that reads os after an assignment sees the new value.
 */
const platform = jest.requireMock<{ os: string }>('@/platform/os');

let logged: string[];
const showByAction = jest.fn();
const follow = jest.spyOn(deviceFollow, 'keep').mockResolvedValue(null);

beforeEach(() => {
  platform.os = 'android';
  logged = [];
  setPermission('notifications', 'granted');
  // Keeps the names in the order of the calls, which the tests compare, and drops the parameters.
  jest.spyOn(analyticsService, 'logEvent').mockImplementation(async (name) => void logged.push(name));
  jest.spyOn(messaging, 'subscribeToTopic').mockResolvedValue();
  jest.spyOn(messaging, 'unsubscribeFromTopic').mockResolvedValue();
});

const ad = { isAd: true, ad: { show() {}, showByAction }, setIsBackAction() {} };
const wrapper = ({ children }: PropsWithChildren) => <AdContext value={ad}>{children}</AdContext>;
/**
 * Returns the result holder and not its current value, so that .current gives the latest render
 * after a press.
 */
const mount = (event: FightEvent, mode?: 'single') =>
  renderHook(() => useControlsList(event, mode), { wrapper }).result;
function remind(event: FightEvent) {
  const card = mount(event);
  act(() => card.current.onSetReminder());
  return card;
}
/**
 * The labels of the newest dialog, or undefined when there is none, which is how a test tells that
 * nothing opened.
 */
const buttons = () =>
  systemUi
    .dialogs()
    .at(-1)
    ?.buttons.map(({ text }) => text);
/**
 * The async act lets promises started by the press go on before the next check.
 */
const press = (text: string) => act(async () => systemUi.press(text));

it('sets and takes back a reminder, on every card of the event', async () => {
  // A second mount of the same event with a record of its own: the reminder must be shared, not
  // held in the state of one hook.
  const other = mount(sampleEvent(17, 5));
  const card = remind(sampleEvent(17, 5));
  expect(buttons()).toEqual(['Push notifications', 'Add to calendar', 'Cancel']);
  await press('Push notifications');
  await waitFor(() => expect(other.current.isReminder).toBe(true));
  expect(logged).toEqual(['state_reminder_set', 'event_subscribe']);
  expect(showByAction).toHaveBeenCalledWith('reminder', { action: 'reminderShowAdByPress' });
  expect(follow).toHaveBeenLastCalledWith({ type: 'event', id: 17, isFollowed: true });

  // This press comes from the other card, so each of the two has to see a change made by the
  // other.
  act(() => other.current.onSetReminder());
  await press('Turn off push notifications');
  await waitFor(() => expect(card.current.isReminder).toBe(false));
  expect(logged.at(-1)).toBe('event_unsubscribe');
  expect(follow).toHaveBeenLastCalledWith({ type: 'event', id: 17, isFollowed: false });
});

it('leaves a reminder as it was when the push service refuses', async () => {
  jest.mocked(messaging.subscribeToTopic).mockRejectedValue(new Error('refused'));
  const card = remind(sampleEvent(18, 5));
  await press('Push notifications');
  // isReminder is false before the press as well, so checking it alone could pass too early. The
  // test first waits until the last follow call says false.
  await waitFor(() => expect(follow).toHaveBeenLastCalledWith({ type: 'event', id: 18, isFollowed: false }));
  expect(card.current.isReminder).toBe(false);
});

it('offers no reminder for a finished event, nor a topic for one without an id', async () => {
  // An event that started 50 hours ago is over: the press is logged, but no dialog opens.
  remind(sampleEvent(19, -50));
  expect([buttons(), logged]).toEqual([undefined, ['state_reminder_unset']]);
  // An id of 0 can't name a topic, so the push choice is missing while the calendar one stays.
  remind(sampleEvent(0, 5));
  expect(buttons()).toEqual(['Add to calendar', 'Cancel']);
  await press('Cancel');
});

it.each([
  ['ios', ['event_add_to_calendar_tap', 'event_calendar_saved']],
  // There the calendar never tells whether the event was saved.
  ['android', ['event_add_to_calendar_tap']],
])('puts the event into the calendar (%s)', async (os, events) => {
  platform.os = os;
  setPermission('calendar', 'granted');
  const event = sampleEvent(20, 5, { uuid: '' });
  remind(event);
  await press('Add to calendar');
  // The first choice leads to a second dialog, and the entry is looked for only after its Save.
  await waitFor(() => expect(buttons()).toEqual(['Save', 'Cancel']));
  await press('Save');
  await waitFor(() => expect(logged).toEqual(events));
  expect(outsideLog.entries().at(-1)).toMatchObject({
    kind: 'calendar',
    value: { title: event.title, startDate: event.start.toISOString(), notes: expect.stringMatching(/\/events\/20$/) },
  });
});

// The offsets are hours from now: -1 is a running event, -50 a finished one and 5 one to come.
it.each([
  [-1, undefined, 'live_event_share'],
  [-50, undefined, 'past_event_share'],
  [5, 'single', 'upcoming_share'],
] as const)('logs who shares an event that starts in %i hours as %s', async (startsIn, mode, name) => {
  const card = mount(sampleEvent(21, startsIn), mode);
  // Not awaited, because both names are expected while the dialog is still open; Cancel answers it
  // at the end.
  act(() => void card.current.onShare());
  expect(logged).toEqual(['share_tap', name]);
  await press('Cancel');
});
