/** The screen's orientation. A browser window turns as its user likes, so only the wish is kept. */
export const orientation = {
  wish: undefined as 'portrait' | 'all' | undefined,
  getAutoRotateState(callback: (isOn: boolean) => void): void {
    callback(true);
  },
  unlockAllOrientations(): void {
    orientation.wish = 'all';
  },
  lockToPortrait(): void {
    orientation.wish = 'portrait';
  },
};
