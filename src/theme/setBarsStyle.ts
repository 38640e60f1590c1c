import { SystemNavigation } from '@/core/utils/systemNavigation';
import { os } from '@/platform/os';
import { statusBar } from '@/platform/systemBars';
import { contrast } from './colour';

/**
 * What the system writes on its bars gets the colour that can be read on this background. Nobody waits for it, and a
 * failure is made good next time.
 */
export function setBarsStyle(background: string): void {
  const isDark = contrast('#FFFFFF', background) > contrast('#000000', background);
  if (os === 'ios') {
    statusBar.setBarStyle(isDark ? 'light-content' : 'dark-content');
    return;
  }
  SystemNavigation.mode = isDark ? 'light' : 'dark';
  SystemNavigation.init().catch(() => {});
}
