/*
 * Breaks one tab on purpose and follows it through the error screen and back. The `Rooms` screen
 * throws while a value lies in the 'fetch_cache' store, so it can recover only if the retry
 * empties that store before drawing it again. The test also checks that the error was recorded and
 * that another tab still opens.
 */
import { NavigationContainer } from '@react-navigation/native';
import { QueryClientProvider } from '@tanstack/react-query';
import { act, fireEvent, render, screen } from '@testing-library/react';
import { Text } from 'react-native';
import { navigationContainerRef } from '@/core/shared/navigation';
import { crashlytics } from '@/platform/crashlytics';
import { createKeyValueStore } from '@/platform/keyValue';
import { queryClient } from '../queryClient';
import { AppNavigator } from './AppNavigator';
import { tabs } from './tabs';

const answers = createKeyValueStore('fetch_cache');

/** Can't be drawn for as long as a bad answer is stored. */
function Rooms() {
  if (answers.getString('rooms')) throw new Error('Bad room');
  return <Text>Rooms</Text>;
}

test('a broken tab leaves the others alone, and another try clears the stored answers', async () => {
  // React tells of the error itself.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  // The navigator reads these same objects when it renders, so the screen must be swapped before
  // `render`.
  for (const tab of tabs) if (tab.route === 'NewsList') tab.screen = Rooms;
  answers.set('rooms', 'bad');
  render(
    <QueryClientProvider client={queryClient}>
      <NavigationContainer ref={navigationContainerRef} initialState={{ routes: [{ name: 'BottomNavigator' }] }}>
        <AppNavigator />
      </NavigationContainer>
    </QueryClientProvider>,
  );
  // Lets the work that the first render has queued finish before a tab is pressed.
  await act(async () => {});
  // The test id carries the tab's name, not its route: 'news' opens NewsList.
  const open = (tab: string) => act(async () => void fireEvent.click(screen.getByTestId(`tab_bar_${tab}`)));
  await open('news');
  expect(screen.getByTestId('broken_screen')).toBeTruthy();
  expect(crashlytics.entries().some(({ text }) => text.includes('Bad room'))).toBe(true);

  await open('chat');
  expect(screen.getByTestId('tab_bar_chat').getAttribute('aria-selected')).toBe('true');
  await open('news');
  await act(async () => void fireEvent.click(screen.getByTestId('broken_screen_retry')));
  expect(screen.getByText('Rooms')).toBeTruthy();
  expect(answers.getAllKeys()).toEqual([]);
});
