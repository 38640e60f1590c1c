/*
 * Draws the root stack over a state built from route names and checks what the container holds
 * afterwards. `open` renders the container and lets two seconds pass, a test then acts through the
 * shared container ref, and the ref's root state gives the answer. Sign-in and roles go into the
 * shared store before the navigator is drawn.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import { authState } from '@/core/shared/authState';
import { navigationContainerRef, navigationGoBack } from '@/core/shared/navigation';
import type { AppRouteName } from '@/core/shared/routes';
import { userState } from '@/core/shared/userState';
import { store } from '@/core/store';
import { AppNavigator } from './AppNavigator';

// The real routes, with nothing on their screens.
jest.mock('./appRoutes', () => {
  // A plain require would return this same mock, so the real list has to be asked for by
  // `requireActual`.
  const { appRoutes } = jest.requireActual('./appRoutes');
  const Blank = () => null;
  return { appRoutes: appRoutes.map((route: object) => ({ ...route, screen: Blank })) };
});

const opened = () => navigationContainerRef.getRootState()?.routes.map(({ name }) => name);

// On a slow machine an opening animation would otherwise end while its screen closes, and bring that back.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

/**
 * The last name is the screen in front; those before it lie below in the stack.
 */
async function open(...names: AppRouteName[]) {
  const screen = render(
    <NavigationContainer ref={navigationContainerRef} initialState={{ routes: names.map((name) => ({ name })) }}>
      <AppNavigator />
    </NavigationContainer>,
  );
  await act(async () => jest.advanceTimersByTime(2000));
  return screen;
}

test('the tabs are returned to, never opened twice; a screen opened alone closes onto them', async () => {
  const screen = await open('BottomNavigator', 'Fight', 'News');
  // Three routes go in; returning to the first takes Fight and News off and leaves one.
  await act(async () => navigationContainerRef.navigate('BottomNavigator', { screen: 'Chat' }));
  expect(opened()).toEqual(['BottomNavigator']);
  screen.unmount();

  await open('Settings');
  await act(async () => navigationGoBack());
  expect(opened()).toEqual(['BottomNavigator']);
});

test.each([
  ['nobody', {}, {}, []],
  ['a fan', { isSingIn: true }, {}, ['LiveChat']],
  ['an administrator', { isSingIn: true }, { roles: ['admin'] }, ['AdminDashboard', 'LiveChat', 'NetworkLogger']],
])('%s has the routes of their own', async (_name, account, user, routes) => {
  // The store outlives a row, so `isSingIn` goes back to false before the row's own account is
  // laid over it.
  store.set(authState, { ...store.get(authState), isSingIn: false, ...account });
  store.set(userState, { public: {}, ...user });
  await open('BottomNavigator');
  const closed = ['AdminDashboard', 'LiveChat', 'NetworkLogger'];
  // `routeNames` lists what is registered, whether or not it is open.
  expect(
    navigationContainerRef
      .getRootState()
      ?.routeNames.filter((name) => closed.includes(name))
      .toSorted(),
  ).toEqual(routes);
});
