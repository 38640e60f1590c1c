/*
 * Hides the splash screen through two handles: on iOS the module alone, with a fade; elsewhere,
 * after a pause, the module and then the native one too.
 */
import { os } from '@/platform/os';
import { splash } from '@/platform/splash';
import { timeout } from './timeout';

const ANDROID_DELAY = 250;

/** Uncovers the app; never fails. */
export async function hideSplashScreen(): Promise<void> {
  try {
    if (os === 'ios') {
      await splash.module?.hide?.({ fade: true });
      return;
    }
    await timeout(ANDROID_DELAY);
    await (splash.module ?? splash.native)?.hide?.();
    await splash.native?.hide?.();
  } catch (error) {
    console.warn('hideSplashScreen failed', error);
  }
}
