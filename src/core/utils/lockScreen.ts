import { orientation } from '@/platform/orientation';

export type LockScreenOptions = {
  /** Whether to touch the lock at all, given the system's auto-rotate setting. */
  isMakeLockScreen?: (autoRotate: boolean) => boolean | Promise<boolean>;
};

async function lock(autoRotate: boolean, isTablet: boolean | Promise<boolean>, options: LockScreenOptions) {
  if (options.isMakeLockScreen && !(await options.isMakeLockScreen(autoRotate))) return;
  if (autoRotate && (await isTablet)) orientation.unlockAllOrientations();
  else orientation.lockToPortrait();
}

/** A tablet turns freely while the system's auto-rotate is on; everything else stays in portrait. */
export function lockScreen(isTablet: boolean | Promise<boolean>, options: LockScreenOptions = {}): void {
  orientation.getAutoRotateState((autoRotate) => {
    lock(autoRotate, isTablet, options).catch(() => {});
  });
}
