import { registerRootComponent } from 'expo';
import { getTablet } from '@/core/shared/layout';
import { lockScreen } from '@/core/utils/lockScreen';
import { SystemNavigation } from '@/core/utils/systemNavigation';
import { facebook } from '@/platform/facebook';
import {
  getMessaging,
  isDeviceRegisteredForRemoteMessages,
  registerDeviceForRemoteMessages,
} from '@/platform/messaging';
import { requestLog } from '@/platform/requestLog';
// Covers the app until its first screen stands.
import '@/platform/splash';
// Stored answers make room for settings, so their store is known before the first setting is written.
import '@/services/api/responseCache';
import { features } from './features';
import { HeadlessCheck } from './HeadlessCheck';

/** None of these may keep the app from starting. */
const steps: Array<() => unknown> = [
  () => lockScreen(getTablet()),
  () => SystemNavigation.translucent(),
  () => isDeviceRegisteredForRemoteMessages(getMessaging()) || registerDeviceForRemoteMessages(getMessaging()),
  () => facebook.initializeSDK(),
  () => requestLog.start(),
  ...features.map(
    ({ onEntry }) =>
      () =>
        onEntry?.(),
  ),
];

for (const step of steps) {
  try {
    Promise.resolve(step()).catch(() => {});
  } catch {
    // The next one may still work.
  }
}

registerRootComponent(HeadlessCheck);
