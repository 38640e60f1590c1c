import { useSyncExternalStore } from 'react';
import { useColorScheme } from 'react-native';
import { createPortal } from 'react-dom';
import { browserChoice } from '../browser';
import { os } from '../os';
import { navigationBar } from '../systemBars';

const HEIGHT = 48;

const areDrawn = os === 'android' && browserChoice('buttons', ['on', 'off'], 'off') === 'on';

const subscribe = (listener: () => void) => navigationBar.subscribe(listener).remove;

/** Gives the app the room that it has above them: this is the element by which the safe area is measured. */
const INSET = `body > div[style*='safe-area-inset-bottom'] { padding-bottom: ${HEIGHT}px !important; }`;

/** Android's three buttons over the app's lower edge. */
export function DrawnButtons() {
  const mode = useSyncExternalStore(subscribe, navigationBar.mode);
  const isSystemDark = useColorScheme() === 'dark';
  if (!areDrawn) return null;
  // Until the app says what suits it, they lie on a strip in the colour of the system.
  const strip = isSystemDark ? '#1b1b1b80' : '#ffffffe6';
  const areLight = mode ? mode === 'light' : isSystemDark;
  return createPortal(
    <div
      data-testid="navigation_buttons"
      aria-hidden
      style={{
        position: 'fixed',
        insetInline: 0,
        bottom: 0,
        height: HEIGHT,
        zIndex: 10_001,
        display: 'flex',
        alignItems: 'center',
        justifyContent: 'space-evenly',
        pointerEvents: 'none',
        background: mode ? 'transparent' : strip,
        color: areLight ? '#ffffff' : '#000000',
        font: '18px system-ui',
      }}
    >
      <style>{INSET}</style>
      {['◀', '●', '■'].map((sign) => (
        <span key={sign}>{sign}</span>
      ))}
    </div>,
    document.body,
  );
}
