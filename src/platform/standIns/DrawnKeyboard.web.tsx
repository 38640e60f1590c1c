/*
 * Draws a keyboard over the lower edge of the page, as high as the shared keyboard metrics say.
 * Keyboard events make the component read those metrics again. The last ones stay in `drawn`, so
 * that the keys can still slide out once the metrics are gone, and the end of that slide takes
 * them off the page.
 */
import { useLayoutEffect, useRef, useState, useSyncExternalStore } from 'react';
import { createPortal } from 'react-dom';
import { isKeyboardDrawn } from '../inner/keyboardSource';
import { keyboard } from '../keyboard';
import { KEYBOARD_CURVE } from '../keyboardCurve';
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

/** iOS slides it in and out; Android tells of it when it has arrived. */
const SLIDE = { duration: os === 'ios' ? 250 : 0, easing: `cubic-bezier(${KEYBOARD_CURVE.join()})` };

/** Covers what a phone's keyboard would cover. The real keys do the typing. */
export function DrawnKeyboard() {
  const metrics = useSyncExternalStore(subscribe, keyboard.metrics);
  const isShown = metrics !== undefined;
  const keys = useRef<HTMLDivElement>(null);
  const [drawn, setDrawn] = useState(metrics);
  // Set while rendering, so that React starts over at once with the new height; the comparison
  // keeps this from going on forever. Missing metrics are passed over, since the way out still
  // needs the old height.
  if (metrics && metrics !== drawn) setDrawn(metrics);
  const colours = useSystemColours();

  // A layout effect starts the slide before the browser paints, so the keys don't flash up in
  // their final place.
  useLayoutEffect(() => {
    // From one full height below the edge up to its place. The array is made anew for each run
    // because reverse() changes it in place.
    const way = ['0 100%', '0 0'];
    const slide = keys.current?.animate({ translate: isShown ? way : way.reverse() }, { ...SLIDE, fill: 'forwards' });
    if (slide && !isShown) slide.onfinish = () => setDrawn(undefined);
    // When the keyboard comes back during the slide out, cancelling keeps `onfinish` from removing
    // the keys.
    return () => slide?.cancel();
  }, [isShown]);

  if (!isKeyboardDrawn || !drawn) return null;
  const key = {
    background: colours.surface,
    color: colours.text,
    borderRadius: 6,
    display: 'grid',
    placeItems: 'center',
  };
  return createPortal(
    <div
      ref={keys}
      data-testid="keyboard"
      aria-hidden
      // A touch on it must not take the focus from the text field.
      onMouseDown={(event) => event.preventDefault()}
      style={{
        position: 'fixed',
        insetInline: 0,
        bottom: 0,
        height: drawn.height,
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
