import { lockAsync, OrientationLock, unlockAsync } from 'expo-screen-orientation';

const ignoreFailure = () => {};

/** The system itself holds the screen while its auto-rotate setting is off. */
export const orientation = {
  getAutoRotateState(callback: (isOn: boolean) => void): void {
    callback(true);
  },
  unlockAllOrientations(): void {
    unlockAsync().catch(ignoreFailure);
  },
  lockToPortrait(): void {
    lockAsync(OrientationLock.PORTRAIT_UP).catch(ignoreFailure);
  },
};
