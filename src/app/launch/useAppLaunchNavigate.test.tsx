/*
 * Runs the launch hook in a real navigation container and checks which routes are left at the end.
 * Each case describes a situation, which `launch` turns into stubbed answers for the launch
 * questions, the link and the notification. It then draws the container, waits for the launch to
 * finish and for the blank screen to go, and returns the route names from the bottom up.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render, waitFor } from '@testing-library/react';
import { countEntryState } from '@/core/shared/appAtoms';
import { appLinking, getLinkState } from '@/core/shared/appLinking';
import { navigationContainerRef } from '@/core/shared/navigation';
import { store } from '@/core/store';
import { timeout } from '@/core/utils/timeout';
import { IDFA } from '@/core/utils/trackingConsent';
import * as messaging from '@/platform/messaging';
import * as tracking from '@/platform/trackingConsent';
import { AppNavigator } from '../navigation/AppNavigator';
import { launchFlows } from './launchFlows';
import { useAppLaunchNavigate } from './useAppLaunchNavigate';

// The real routes, with nothing on their screens.
jest.mock('../navigation/appRoutes', () => {
  const { appRoutes } = jest.requireActual('../navigation/appRoutes');
  const Blank = () => null;
  // `Empty` keeps its real screen, because the launch over a link opens it and counts on it to go
  // back by itself.
  const blank = (route: { name: string }) => (route.name === 'Empty' ? route : { ...route, screen: Blank });
  return { appRoutes: appRoutes.map(blank) };
});
// Cuts the wait for the survey to 50 ms, so the case whose survey never answers still ends soon.
jest.mock('@/core/times', () => ({ ...jest.requireActual('@/core/times'), startPatience: 50 }));
// The launch asks for an initial notification on iOS alone.
jest.mock('@/platform/os', () => ({ ...jest.requireActual('@/platform/os'), os: 'ios' }));

let launched: Promise<void> | undefined;

function Launch({ link }: { link?: string }) {
  const { appLaunchNavigate } = useAppLaunchNavigate();
  return (
    <NavigationContainer
      ref={navigationContainerRef}
      initialState={link ? getLinkState(link) : undefined}
      onReady={() => {
        launched = appLaunchNavigate();
      }}
    >
      <AppNavigator />
    </NavigationContainer>
  );
}

type Situation = {
  upgrade?: boolean;
  onboarding?: boolean;
  link?: string;
  unreadable?: boolean;
  notification?: boolean;
  survey?: (count: number) => boolean | Promise<boolean>;
};

async function launch({ upgrade, onboarding, link, unreadable, notification, survey }: Situation) {
  // The hook looks these functions up on the shared object at each call, so replacing them there
  // is enough.
  jest.spyOn(launchFlows, 'isVersionUpgradeDue').mockReturnValue(Boolean(upgrade));
  jest.spyOn(launchFlows, 'isOnboardingDue').mockReturnValue(Boolean(onboarding));
  // A situation without a survey gives false; one that returns a promise is awaited by the async
  // function.
  jest.spyOn(launchFlows, 'isSurveyDue').mockImplementation(async (count) => survey?.(count) ?? false);
  jest.spyOn(appLinking, 'getInitialURL').mockImplementation(async () => {
    if (unreadable) throw new Error('no link');
    return link ?? null;
  });
  jest
    .spyOn(messaging, 'getInitialNotification')
    .mockResolvedValue(notification ? { messageId: '1', data: { title: 'A new fight' } } : null);
  const track = jest.spyOn(tracking, 'getAdvertisingInfo').mockResolvedValue({ isAdTrackingLimited: true });
  // The survey case answers yes to a count of 10 only, which proves that this number is passed on.
  store.set(countEntryState, 10);
  // As the ads do at the start.
  void IDFA();
  const screen = render(<Launch link={link} />);
  await waitFor(() => expect(launched).toBeDefined());
  // The blank screen over a link's own comes and goes in renders of their own.
  await act(async () => launched?.then(() => timeout(50)));
  const names = () => navigationContainerRef.getRootState()?.routes.map(({ name }) => name);
  // Over a link the route names hold `Empty` for a while, so they are read only after it has gone.
  await waitFor(() => expect(names()).not.toContain('Empty'));
  const result = names();
  await act(async () => {});
  // With a link or a notification the launch ends before its own `IDFA` call, so there the request
  // has to come from the call above. While an update or the onboarding is open, neither may have
  // got that far.
  expect(track.mock.calls.length > 0).toBe(!upgrade && !onboarding);
  screen.unmount();
  return result;
}

afterEach(() => {
  // Otherwise the next case would find this one's promise and not wait for its own launch.
  launched = undefined;
  jest.restoreAllMocks();
});

// Several cases set more than one thing to fix the precedence: the link wins although a
// notification and a survey are there too, and the notification wins over the survey, leaving the
// tabs alone.
test.each<[string, Situation, string[]]>([
  ['an upgrade before everything', { upgrade: true, onboarding: true, link: '/events/5' }, ['VersionUpgrade']],
  ['onboarding before a link', { onboarding: true, link: '/events/5' }, ['BottomNavigator', 'OnboardingNavigator']],
  ['a link', { link: '/events/5', notification: true, survey: () => true }, ['BottomNavigator', 'Fight']],
  ['a link to nowhere', { link: '/nowhere' }, ['BottomNavigator']],
  ['a link that can’t be read', { unreadable: true }, ['BottomNavigator']],
  ['a notification before the survey', { notification: true, survey: () => true }, ['BottomNavigator']],
  ['a survey on its launch', { survey: (count) => count === 10 }, ['BottomNavigator', 'UserSurveyNavigator']],
  ['a survey that is long in coming', { survey: () => new Promise<boolean>(() => {}) }, ['BottomNavigator']],
  ['nothing', {}, ['BottomNavigator']],
])('%s', async (_name, situation, routes) => {
  expect(await launch(situation)).toEqual(routes);
});
