import { SystemNavigation } from '@/core/utils/systemNavigation';
import { os } from '@/platform/os';
import { statusBar } from '@/platform/systemBars';

/** Light content on the system's bars for a dark app. Nobody waits for it, and a failure is made good next time. */
export function setBarsStyle(isDark: boolean): void {
  if (os === 'ios') {
    statusBar.setBarStyle(isDark ? 'light-content' : 'dark-content');
    return;
  }
  SystemNavigation.mode = isDark ? 'light' : 'dark';
  SystemNavigation.init().catch(() => {});
}
