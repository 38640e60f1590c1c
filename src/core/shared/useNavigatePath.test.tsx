/*
 * Mounts a real navigator with a small link table and calls the hook's function from inside it, to
 * check that a path opens its screen and that failures throw.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { act, render } from '@testing-library/react';

import { navigationContainerRef } from './navigation';
import { useNavigatePath } from './useNavigatePath';

/**
 * Disabled linking keeps the container from following URLs by itself; the hook still reads the
 * table. The initial route puts Tabs beneath Event in the parsed state.
 */
const linking = {
  enabled: false,
  prefixes: [],
  config: { initialRouteName: 'Tabs', screens: { Tabs: '', Event: 'events/:id' } },
} as never;

const Stack = createStackNavigator();

it('opens the screen of a path above the others and refuses a path without one', () => {
  let navigate = (_path: string) => {};
  function Screen() {
    navigate = useNavigatePath();
    return null;
  }
  const { unmount } = render(
    <NavigationContainer ref={navigationContainerRef} linking={linking}>
      <Stack.Navigator screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Tabs" component={Screen} />
        <Stack.Screen name="Event" component={Screen} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  act(() => navigate('/events/120'));
  expect(navigationContainerRef.getCurrentRoute()).toMatchObject({ name: 'Event', params: { id: '120' } });
  expect(navigationContainerRef.canGoBack()).toBe(true);
  expect(() => navigate('/nowhere/at/all')).toThrow();
  unmount();
  // Unmounting leaves the reference not ready, so even a path that worked before must throw.
  expect(() => navigate('/events/120')).toThrow();
});
