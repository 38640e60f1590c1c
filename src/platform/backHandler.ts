import { onBackKey } from './browser';
import type { Subscription } from './inner/listeners';
import { systemUi } from './standIns/systemUi';
import type { BackPressHandler } from './types/device';

export type { BackPressHandler } from './types/device';

const handlers: { handler: BackPressHandler }[] = [];

/** The hardware back button. The newest handler is asked first. */
export const backHandler = {
  subscribe(handler: BackPressHandler): Subscription {
    const entry = { handler };
    handlers.push(entry);
    return {
      remove() {
        const index = handlers.indexOf(entry);
        if (index >= 0) handlers.splice(index, 1);
      },
    };
  },
  /** Plays a press; false when nobody took it and the system would leave the app. */
  press: (): boolean => systemUi.back() || handlers.toReversed().some(({ handler }) => handler() === true),
};

onBackKey(backHandler.press);
