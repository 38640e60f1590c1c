import { createContext, useMemo, useSyncExternalStore } from 'react';
import type { ReactNode } from 'react';

import { useTranslate } from '@/core/shared/text';
import { serviceNow } from '@/core/serviceTime';
import { second } from '@/core/times';
import { howMuchTimePassed } from '@/core/utils/elapsedTime';

const TICK = 30 * second;

let now = serviceNow();
let timer: ReturnType<typeof setInterval> | undefined;
const listeners = new Set<() => void>();

function tick() {
  now = serviceNow();
  for (const listener of listeners) listener();
}

/** One timer for all lists; it runs while there is one. */
function subscribe(listener: () => void): () => void {
  listeners.add(listener);
  if (!timer) {
    tick();
    timer = setInterval(tick, TICK);
  }
  return () => {
    listeners.delete(listener);
    if (listeners.size > 0) return;
    clearInterval(timer);
    timer = undefined;
  };
}

/** The moment against which blocks say how old they are; outside a list the moment of the app's start. */
export const BlockListContext = createContext<{ time: number }>({ time: now });

export function BlockListProvider({ children }: { children?: ReactNode }) {
  const time = useSyncExternalStore(subscribe, () => now);
  const value = useMemo(() => ({ time }), [time]);
  return <BlockListContext.Provider value={value}>{children}</BlockListContext.Provider>;
}

/** How long ago something was; who shows it is drawn again when the text changes. */
export function useTimePassed(time: number): string {
  const t = useTranslate();
  return useSyncExternalStore(subscribe, () => howMuchTimePassed(time, now, { t }));
}
