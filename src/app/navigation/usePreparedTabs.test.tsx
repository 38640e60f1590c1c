/*
 * Opens the tabs at Chat with params, lets the other tabs be preloaded, and checks that Chat is
 * still in front with its params intact.
 */
import { NavigationContainer } from '@react-navigation/native';
import { act, render } from '@testing-library/react';
import { navigationContainerRef } from '@/core/shared/navigation';
import { BottomNavigator } from './BottomNavigator';
import { tabs } from './tabs';

test('a tab that a link has opened keeps what the link told while the others are drawn', async () => {
  jest.useFakeTimers();
  for (const tab of tabs) tab.screen = () => null;
  const chat = { name: 'Chat', params: { roomId: 'general', focusMessageId: 'm' } };
  render(
    <NavigationContainer ref={navigationContainerRef} initialState={{ routes: [chat] }}>
      <BottomNavigator />
    </NavigationContainer>,
  );
  // With 500 ms before each preload, this leaves time for up to ten tabs.
  await act(() => jest.advanceTimersByTimeAsync(5000));
  expect(navigationContainerRef.getCurrentRoute()).toMatchObject(chat);
});
