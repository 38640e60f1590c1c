import { forwardRef, useSyncExternalStore, type ReactNode } from 'react';
import { InnerScreen, ScreenContext } from 'react-native-screens';
import { statusBar } from './systemBars.native';

const subscribe = (listener: () => void) => statusBar.subscribe(listener).remove;

/** iOS takes the style of the screen on top, not the app's; one without a style follows the system's theme. */
const Screen: typeof InnerScreen = forwardRef(function Screen(props, ref) {
  const style = useSyncExternalStore(subscribe, statusBar.barStyle);
  return <InnerScreen {...props} ref={ref} statusBarStyle={style === 'light-content' ? 'light' : 'dark'} />;
});

export const ScreenBars = ({ children }: { children: ReactNode }) => (
  <ScreenContext.Provider value={Screen}>{children}</ScreenContext.Provider>
);
