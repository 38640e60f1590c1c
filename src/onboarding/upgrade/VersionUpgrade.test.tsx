/*
 * Renders the upgrade page in a navigator with a forced preview in its route parameters, and
 * checks that this parameter counts for an administrator only.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { render, screen } from '@testing-library/react';
import type { AppRoutes } from '@/core/shared/routes';
import { userState } from '@/core/shared/userState';
import { store } from '@/core/store';
import { device } from '@/platform/device';
import { VersionUpgrade } from './VersionUpgrade';

const Stack = createStackNavigator<AppRoutes>();

test.each([
  ['an administrator', ['admin'], 'Update required'],
  ['a fan', [], 'Update available'],
])('a preview as %s', (_name, roles, title) => {
  store.set(userState, { public: {}, roles });
  render(
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="VersionUpgrade" component={VersionUpgrade} initialParams={{ preview: 'force' }} />
      </Stack.Navigator>
    </NavigationContainer>,
  );
  expect(screen.getByText(title)).toBeTruthy();
  // The preview recommends the running version itself, so its number stands in the administrator's
  // text, while a fan must not see that sentence.
  expect(Boolean(screen.queryByText(new RegExp(`update to ${device.version()} or newer`)))).toBe(roles.length > 0);
});
