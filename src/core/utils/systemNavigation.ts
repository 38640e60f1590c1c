import { navigationBar, statusBar, type BarMode } from '@/platform/systemBars';

const TRANSPARENT = 0;

/** The system's bars around the app. */
export class SystemNavigation {
  /** "light" is light content, meant for a dark background. */
  static mode: BarMode = 'light';

  static async init(): Promise<void> {
    await Promise.all([SystemNavigation.setMode(), SystemNavigation.translucent()]);
  }

  static translucent(): Promise<void> {
    return navigationBar.setColor(TRANSPARENT);
  }

  private static async setMode(): Promise<void> {
    statusBar.setBarStyle(SystemNavigation.mode === 'light' ? 'light-content' : 'dark-content');
    await navigationBar.setMode(SystemNavigation.mode);
  }
}
