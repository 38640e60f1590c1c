import { useSyncExternalStore } from 'react';
import { createPortal } from 'react-dom';
import { isKeyboardDrawn } from '../inner/keyboardSource';
import { keyboard } from '../keyboard';
import { os } from '../os';
import { useSystemColours } from './look';

const ROWS = ['qwertyuiop', 'asdfghjkl', 'zxcvbnm', ' '];
const MOMENTS =
  os === 'ios'
    ? (['keyboardWillShow', 'keyboardWillHide'] as const)
    : (['keyboardDidShow', 'keyboardDidHide'] as const);

function subscribe(listener: () => void): () => void {
  const subscriptions = MOMENTS.map((name) => keyboard.addListener(name, listener));
  return () => subscriptions.forEach((subscription) => subscription.remove());
}

/** Covers what a phone's keyboard would cover. The real keys do the typing. */
export function DrawnKeyboard() {
  const metrics = useSyncExternalStore(subscribe, keyboard.metrics);
  const colours = useSystemColours();
  if (!isKeyboardDrawn || !metrics) return null;
  const key = {
    background: colours.surface,
    color: colours.text,
    borderRadius: 6,
    display: 'grid',
    placeItems: 'center',
  };
  return createPortal(
    <div
      data-testid="keyboard"
      aria-hidden
      // A touch on it must not take the focus from the text field.
      onMouseDown={(event) => event.preventDefault()}
      style={{
        position: 'fixed',
        insetInline: 0,
        bottom: 0,
        height: metrics.height,
        zIndex: 10_000,
        boxSizing: 'border-box',
        padding: '10px 4px 24px',
        display: 'flex',
        flexDirection: 'column',
        gap: 10,
        background: colours.line,
        font: '20px system-ui',
      }}
    >
      {ROWS.map((row) => (
        <div key={row} style={{ flex: 1, display: 'flex', justifyContent: 'center', gap: 6 }}>
          {[...row].map((letter) => (
            <div key={letter} style={{ ...key, width: letter === ' ' ? '55%' : '8.4%' }}>
              {letter}
            </div>
          ))}
        </div>
      ))}
    </div>,
    document.body,
  );
}
