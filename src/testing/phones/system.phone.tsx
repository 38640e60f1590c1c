/*
 * Runs the app's own wrappers for permissions, alerts, notifications, links and pickers against
 * the simulated phone of systemSide and notificationsSide. A test sets what the person allows or
 * what opened the app, calls the wrapper, and reads back what the phone was left with. That state
 * lives in shared modules, so the tests of this file see what earlier ones left there, except for
 * the person, who is reset before each.
 */
import { act } from 'react';
import { Platform } from 'react-native';
import { createRoot } from 'test-renderer';
import { createReturnAds } from '@/ads/interstitial/returnAds';
import { appReadyState } from '@/core/shared/appAtoms';
import { navigationContainerRef } from '@/core/shared/navigation';
import { store } from '@/core/store';
import { cameraPermissions, galleryPermissions, locationPermissions } from '@/core/utils';
import { InitialNotification } from '@/notifications/InitialNotification';
import { useNotificationsMove } from '@/notifications/routing/useNotificationsMove';
import { setNotificationScope } from '@/notifications/topics/scopes';
import { getTopicsOn, topicSubscribeStorage } from '@/notifications/topicsStorage';
import { Alert } from '@/platform/alert';
import { appState } from '@/platform/appState';
import { GoogleSignin } from '@/platform/googleSignIn';
import { openURL } from '@/platform/linking';
import { localNotifications } from '@/platform/localNotifications';
import { pickPicture } from '@/platform/pictures';
import { opening, pressMessage, readNotifications } from './notificationsSide';
import { links, person, readAlert, setAppState } from './systemSide';

jest.mock('expo-image-picker', () => ({ launchImageLibraryAsync: jest.fn() }));

/**
 * A real wait of 5 ms, long enough for answers that pass through several promises or short timers.
 */
const settled = () => new Promise((resolve) => setTimeout(resolve, 5));
const ROUGH = 'android.permission.ACCESS_COARSE_LOCATION';

// Changes the object in place, because systemSide reads the same one; a new object would not reach
// it.
beforeEach(() => Object.assign(person, { statuses: {}, allows: [] }));

it('takes some photos for enough, but no other limited access', async () => {
  person.statuses = { 'ios.permission.PHOTO_LIBRARY': 'limited', 'ios.permission.CAMERA': 'limited' };
  expect(await galleryPermissions.check()).toBe(true);
  expect(await cameraPermissions.check()).toBe(false);
});

if (Platform.OS === 'android') {
  it('takes an approximate position for one', async () => {
    // Only the rough permission is granted on request; the precise one stays 'denied', as does
    // every permission without a status. So check is false before the request and true after it.
    person.allows = [ROUGH];
    expect(await locationPermissions.check()).toBe(false);
    expect(await locationPermissions.request()).toBe(true);
    expect(await locationPermissions.check()).toBe(true);
  });

  it('counts an alert that Android takes away as closed', async () => {
    const refused = locationPermissions.request();
    // The request has to reach its own alert first, or there would be nothing for the next alert
    // to push away.
    await settled();
    // showAlert calls the earlier alert's onAction with 'dismissed' before it shows the new one,
    // and that has to end the request with false.
    Alert.alert('Another one');
    expect(await refused).toBe(false);
  });

  it('shows the last alert that came while the app rested once it is back', async () => {
    setAppState('background');
    // While the app rests, showAlert returns without showing anything or calling onAction, so the
    // phone's side gives this request no answer.
    const refused = locationPermissions.request();
    await settled();
    Alert.alert('The last one');
    expect(await refused).toBe(false);
    setAppState('active');
    // The test before left 'Another one' on show, so this title proves that the waiting alert was
    // handed over again on 'active'.
    expect(readAlert()).toBe('The last one');
  });
}

it('shows and tells the texts of a notification as they are', async () => {
  // Angle brackets, an ampersand, a ready-made entity and a line break would each come out changed
  // if the text were read as HTML or escaped once too often.
  const [title, body] = ['I had <Nobody> by a mile', 'Tom & Jerry &amp; co\nTonight'];
  await localNotifications.displayNotification({ id: '7', title, body, android: { channelId: 'boxing' } });
  expect(readNotifications()).toEqual([[title, body]]);
  expect(await localNotifications.getDisplayedNotifications()).toMatchObject([{ notification: { title, body } }]);
});

function NotificationsMove() {
  useNotificationsMove();
  return null;
}

it('follows a notification that opened the app once, whatever else is pressed before a later start', async () => {
  const messageTo = (newsId: string) => ({ messageId: `0:${newsId}`, data: { title: 'News', newsId } });
  // No navigator is mounted here: the container is made to look ready with no routes, and navigate
  // only records its calls.
  jest.spyOn(navigationContainerRef, 'isReady').mockReturnValue(true);
  jest.spyOn(navigationContainerRef, 'getRootState').mockReturnValue({ routes: [] } as never);
  const navigate = jest.spyOn(navigationContainerRef, 'navigate').mockReturnValue(undefined);
  store.set(appReadyState, true);
  opening.message = messageTo('1');
  for (const pressed of ['2', '3']) {
    // Stands for a new process: what was kept in memory is gone, so that message 1 was followed
    // already must be known from elsewhere.
    InitialNotification.resetInMemoryCache();
    const root = createRoot();
    await act(async () => root.render(<NotificationsMove />));
    await act(settled);
    pressMessage(messageTo(pressed));
    await act(async () => root.unmount());
  }
  // Message 1 comes once although there are two starts, followed by the presses 2 and 3. The ids
  // are numbers here while the messages carry strings, so the way there converts them.
  expect(navigate.mock.calls).toMatchObject([1, 2, 3].map((id) => ['News', { attributes: { id } }]));
});

it('takes no stored text for a topic that is on', () => {
  topicSubscribeStorage('new_fights', true);
  topicSubscribeStorage('breaking_news', false);
  // The topic now has a scope besides its switch, and the list must still name it once, with no
  // entry for the scope.
  setNotificationScope('new_fights', 'following');
  expect(getTopicsOn()).toEqual(['new_fights']);
});

it('calls a number with spaces', async () => {
  await openURL('tel:+1 512 555');
  // On iOS the simulated openURL throws for an address with a space and no '://', so the wrapper
  // has to encode it; decodeURI makes both phones comparable.
  expect(links.opened.map(decodeURI)).toEqual(['tel:+1 512 555']);
});

if (Platform.OS === 'android')
  it.each([
    ['the choice of a photo', () => pickPicture('gallery')],
    ['the sign-in with Google', () => GoogleSignin.signIn()],
  ])('greets nobody with an ad after %s', async (_name, open) => {
    let close = () => {};
    // The promise runs its function at once, so close is the real one before anything opens. It
    // resolves with no assets, as when nothing was chosen.
    const closed = new Promise((resolve) => (close = () => resolve({ assets: [] })));
    jest.requireMock('expo-image-picker').launchImageLibraryAsync.mockReturnValue(closed);
    const show = jest.fn();
    const subscription = appState.subscribe(createReturnAds({ show, showByAction() {} }).onAppState);
    const now = jest.spyOn(Date, 'now').mockReturnValue(0);
    // Leaves at the time the clock shows and comes back at until: the first rest lasts from 0 to
    // 100,000 ms, the second from 100,000 to 200,000.
    const rest = (until: number) => {
      setAppState('background');
      now.mockReturnValue(until);
      setAppState('active');
    };
    const opened = open();
    rest(100_000);
    expect(show).not.toHaveBeenCalled();
    close();
    await opened;
    // As long an absence as the first, but with nothing open any more, so this one has to bring
    // the ad. It shows that the silence before was not due to the length.
    rest(200_000);
    expect(show).toHaveBeenCalledTimes(1);
    subscription.remove();
    now.mockRestore();
  });
