import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { SheetHost } from '@/components/screens/SheetHost';
import { emitAppState } from '@/platform/appState';
import * as messaging from '@/platform/messaging';
import { setPermission } from '@/platform/standIns/permissionsStandIn';
import { standInContentService } from '@/testing/contentService';
import { NotificationSettings } from '../NotificationSettings';
import { getNotificationScope } from '../topics/scopes';
import { getTopic, topicsStorage, topicSubscribeStorage } from '../topicsStorage';

/**
 * Topics for which the push service throws. The mock looks here at each call, so a test can refuse
 * a topic and later allow it without new mocks.
 */
let refused: string[];

beforeEach(() => {
  standInContentService();
  // Topics and scopes are stored outside the rendered tree and would otherwise carry over into the
  // next test.
  topicsStorage.clearAll();
  refused = [];
  const change = async (_messaging: object, topic: string) => {
    if (refused.includes(topic)) throw new Error('messaging/quota');
  };
  // Subscribing and unsubscribing share one mock, so a refused topic can go neither on nor off.
  jest.spyOn(messaging, 'subscribeToTopic').mockImplementation(change);
  jest.spyOn(messaging, 'unsubscribeFromTopic').mockImplementation(change);
});
afterEach(() => jest.restoreAllMocks());

const setAccess = async (status: 'granted' | 'blocked') => {
  setPermission('notifications', status);
  // The status is set first, then the app leaves and comes back, as when a person returns from the
  // system settings; code that looks again on return finds the new status.
  await act(async () => {
    emitAppState('background');
    emitAppState('active');
  });
};
const row = (name: string) => screen.getByRole('switch', { name });
/**
 * The async `act` lets promise work that the click starts run before the test goes on.
 */
const press = (element: HTMLElement) => act(async () => void fireEvent.click(element));
const isOn = (name: string) => row(name).getAttribute('aria-checked') === 'true';
/**
 * Stands for a screen that is always focused; its listeners are never called, and removing one
 * does nothing.
 */
const screenInFront = { isFocused: () => true, addListener: () => () => {} };
const openSettings = () =>
  render(
    <NavigationContext.Provider value={screenInFront as never}>
      <SheetHost subject="settings">
        <NotificationSettings />
      </SheetHost>
    </NavigationContext.Provider>,
  );
/** The chip of the new fights. */
const chip = () => screen.getAllByTestId('notification_scope')[0]!;
const chooseFollowing = async () => {
  await press(chip());
  // The choice is pressed only once the chip says that it is expanded.
  await waitFor(() => expect(chip().getAttribute('aria-expanded')).toBe('true'));
  await press(screen.getByTestId('notification_scope_following'));
};

test('without the permission there is only the switch that asks for it', async () => {
  await setAccess('blocked');
  openSettings();
  expect(screen.getAllByRole('switch')).toHaveLength(1);
  await setAccess('granted');
  // Nine fits the settings lists: six rows for the free topics, where replies and likes share one
  // and the silent topics have none, and three for the live-fight alerts.
  expect(screen.getAllByRole('switch')).toHaveLength(9);
});

test('a switch or scope that the push service refuses goes back to what holds', async () => {
  topicSubscribeStorage('new_fights', true);
  await setAccess('granted');
  openSettings();

  refused = ['boxing_tv', 'live_results', 'new_fights_following', 'new_fights'];
  await press(row('Live Fight Results'));
  // This one starts on, so the press tries to switch it off. That is refused too, and it has to go
  // on showing as on.
  await press(row('New Fight Announcements'));
  expect([isOn('Live Fight Results'), getTopic('live_results'), isOn('New Fight Announcements')]).toEqual([
    false,
    false,
    true,
  ]);
  await chooseFollowing();
  expect(chip().textContent).toBe('For All New Boxing Events');
  // The narrower variant was refused before the wide one was given up, so the scope and both
  // topics stay as they were.
  expect([getNotificationScope('new_fights'), getTopic('new_fights'), getTopic('new_fights_following')]).toEqual([
    'all',
    true,
    false,
  ]);

  refused = [];
  await chooseFollowing();
  expect(chip().textContent).toBe('For Boxers I Follow');
  expect([getNotificationScope('new_fights'), getTopic('new_fights'), getTopic('new_fights_following')]).toEqual([
    'following',
    false,
    true,
  ]);
  await press(row('Highlights & Replays'));
  expect([getTopic('full_fight_available'), getTopic('veltrace_plus')]).toEqual([true, true]);
  await press(row('Highlights & Replays'));
  // The second press takes off both highlights topics. As `live_results` was refused earlier, no
  // capability is on any more and the parent topic goes off with them.
  expect(getTopic('veltrace_plus')).toBe(false);
});
