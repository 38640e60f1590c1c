import { useState, useSyncExternalStore } from 'react';
import { ShownInterstitial } from './standIns/ads/ShownInterstitial';
import { deviceControls } from './standIns/deviceControls';
import { mirrorLayout } from './standIns/mirrorLayout';
import { DialogFrame } from './standIns/DialogFrame';
import { DrawnButtons } from './standIns/DrawnButtons';
import { DrawnKeyboard } from './standIns/DrawnKeyboard';
import { ShownNotifications } from './standIns/ShownNotifications';
import { systemUi } from './standIns/systemUi';
import type { SystemDialog } from './types/device';

Object.assign(globalThis, { corvaneDevice: deviceControls });
mirrorLayout();

const subscribe = (listener: () => void) => systemUi.subscribe(listener).remove;

const ids = new WeakMap<SystemDialog, number>();
let lastId = 0;

function idOf(dialog: SystemDialog): number {
  if (!ids.has(dialog)) ids.set(dialog, (lastId += 1));
  return ids.get(dialog)!;
}

/** Draws what a phone's system would show over the app. */
export function StandIns() {
  const dialogs = useSyncExternalStore(subscribe, systemUi.dialogs);
  const open = dialogs.at(-1);
  // The last one stays until it has faded out.
  const [shown, setShown] = useState(open);
  if (open && open !== shown) setShown(open);

  return (
    <>
      <ShownInterstitial />
      {shown ? (
        <DialogFrame
          key={idOf(shown)}
          dialog={shown}
          isOpen={open !== undefined}
          onClosed={() => setShown(undefined)}
        />
      ) : null}
      <DrawnKeyboard />
      <DrawnButtons />
      <ShownNotifications />
    </>
  );
}
