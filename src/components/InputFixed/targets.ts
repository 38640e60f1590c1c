import { useAtomValue } from 'jotai';
import { useCallback, useContext, useEffect, useRef, type RefObject } from 'react';
import { store } from '@/core/store';
import { keyboard } from '@/platform/keyboard';
import { InputFixedContext } from './context';
import { hasInputFixedTarget, inputFixedState, isInputFixedSelector, NO_TARGET, type InputFixedChoice } from './state';

/** Closes the keyboard and the dock; what was typed is dropped. */
export function useClearInputFixed(): () => void {
  const { identifier } = useContext(InputFixedContext);
  return useCallback(() => {
    keyboard.dismiss();
    store.set(inputFixedState(identifier), NO_TARGET);
  }, [identifier]);
}

/** Whether the dock is open; what stands in its place in the content can go. */
export function useIsInputFixedOpen(): boolean {
  const { identifier, focused } = useContext(InputFixedContext);
  return useAtomValue(hasInputFixedTarget(identifier)) && focused;
}

/** The element of the target that was picked last, for the dock. */
export function useInputCommentRef(): { inputCommentRef: RefObject<unknown> } {
  const { focused, inputFixedSubscription } = useContext(InputFixedContext);
  const inputCommentRef = useRef<unknown>(null);
  useEffect(() => {
    if (!focused) return undefined;
    return inputFixedSubscription(({ ref }) => {
      inputCommentRef.current = ref.current;
    });
  }, [focused, inputFixedSubscription]);
  return { inputCommentRef };
}

type Target = {
  id: string;
  title?: string | null;
  comment?: string | null;
  /** What has to stay in sight while it is answered. */
  ref: RefObject<unknown>;
};

/** Lets a component make itself what the docked input answers. */
export function useInputFixedId({ id, title, comment, ref }: Target): InputFixedChoice & {
  clearInputFixed: () => void;
  onSetInputFixedId: () => void;
} {
  const { identifier, inputFixedEmit } = useContext(InputFixedContext);
  const choice = useAtomValue(isInputFixedSelector({ identifier, inputId: id }));
  const clearInputFixed = useClearInputFixed();
  const onSetInputFixedId = useCallback(() => {
    // First, so that the dock knows what to bring into view once it sees its new target.
    inputFixedEmit({ type: 'ref', ref });
    store.set(inputFixedState(identifier), { id, title: title || null, comment: comment || null });
  }, [inputFixedEmit, identifier, id, title, comment, ref]);
  return { ...choice, clearInputFixed, onSetInputFixedId };
}

/** Takes the texts that are for `id`, while the screen is in front. */
export function useInputFixedSend({ id, onSend }: { id: string; onSend: (text: string) => unknown }): void {
  const { focused, inputFixedSendSubscription } = useContext(InputFixedContext);
  useEffect(() => {
    if (!focused) return undefined;
    return inputFixedSendSubscription(async (event) => {
      if (event.id !== id) return false;
      await onSend(event.text);
      return true;
    });
  }, [focused, id, inputFixedSendSubscription, onSend]);
}
