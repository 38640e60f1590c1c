import type { RefObject } from 'react';

type InputFixedRefEvent = {
  type: 'ref';
  /** Holds the element of the target that was just picked. */
  ref: RefObject<unknown>;
};
type InputFixedSendEvent = { type: 'send'; id: string; text: string };
export type InputFixedEvent = InputFixedRefEvent | InputFixedSendEvent;

type Listener = (event: InputFixedRefEvent) => void;
/** True when it took the text, false when the text isn't for it. */
type SendHandler = (event: InputFixedSendEvent) => boolean | Promise<boolean>;

/** The failure of a send that needs an account, and of one that nobody takes. */
export const NOT_SIGNED_IN = 'NOT_SIGNED_IN';
export const NO_COMMENT_HANDLER = 'NO_COMMENT_HANDLER';

/** Between the targets of a provider and its dock. */
export function createInputFixedEmitter() {
  let listeners: readonly { listener: Listener }[] = [];
  const handlers = new Set<SendHandler>();
  return {
    inputFixedEmit(event: InputFixedEvent): void {
      if (event.type === 'send') throw new Error('inputFixedEmitSend must be used for send events');
      for (const { listener } of listeners) listener(event);
    },
    /** Hands the text to its target; fails when that fails, or when nobody takes it. */
    async inputFixedEmitSend(event: InputFixedSendEvent): Promise<void> {
      const answers = await Promise.all([...handlers].map(async (handler) => handler(event)));
      if (!answers.includes(true)) throw new Error(NO_COMMENT_HANDLER);
    },
    inputFixedSubscription(listener: Listener): () => void {
      const entry = { listener };
      listeners = [...listeners, entry];
      return () => {
        listeners = listeners.filter((one) => one !== entry);
      };
    },
    inputFixedSendSubscription(handler: SendHandler): () => void {
      handlers.add(handler);
      return () => void handlers.delete(handler);
    },
  };
}

export type InputFixedEmitter = ReturnType<typeof createInputFixedEmitter>;
