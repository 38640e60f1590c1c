import { useAtomValue } from 'jotai';
import { useContext, useEffect, type RefObject } from 'react';
import { store } from '@/core/store';
import { InputFixedContext } from './context';
import {
  hasInputFixedTarget,
  inputFixedSent,
  inputFixedState,
  isInputFixedSelector,
  type InputFixedChoice,
  type InputFixedTarget,
} from './state';

/** Whether the dock is open; what stands in its place in the content can go. */
export function useIsInputFixedOpen(): boolean {
  const { identifier, focused } = useContext(InputFixedContext);
  return useAtomValue(hasInputFixedTarget(identifier)) && focused;
}

type Target = Required<Pick<InputFixedTarget, 'onSend' | 'ref'>> & {
  id: string;
  title?: string | null;
  comment?: string | null;
};

/** Lets a component make itself what the docked input answers. It needn't be there any more when the text is sent. */
export function useInputFixedId({ title, comment, ...target }: Target): InputFixedChoice & {
  onSetInputFixedId: () => void;
} {
  const { identifier } = useContext(InputFixedContext);
  const choice = useAtomValue(isInputFixedSelector({ identifier, inputId: target.id }));
  const onSetInputFixedId = () =>
    store.set(inputFixedState(identifier), { ...target, title: title || null, comment: comment || null });
  return { ...choice, onSetInputFixedId };
}

/** Brings a row into view as soon as it is drawn, if its text was just sent from this screen. */
export function useSentInView(key: string, row: RefObject<unknown>): void {
  const { identifier } = useContext(InputFixedContext);
  useEffect(() => {
    const sentState = inputFixedSent(identifier);
    const look = () => {
      const sent = store.get(sentState);
      if (sent?.key !== key) return;
      store.set(sentState, null);
      sent.reveal(row);
    };
    look();
    return store.sub(sentState, look);
  }, [identifier, key, row]);
}
