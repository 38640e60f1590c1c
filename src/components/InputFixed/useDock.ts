import { useAtom } from 'jotai';
import { useCallback, useContext, useEffect, useLayoutEffect, useRef, type ComponentRef, type RefObject } from 'react';
import type { FocusEvent, TextInput } from 'react-native';
import { useLatest } from '@/core/hooks/useLatest';
import { asked, type Asker } from '@/core/shared/asked';
import { t } from '@/core/shared/text';
import { store } from '@/core/store';
import { validationText } from '@/core/utils/userText';
import { focusInPlace } from '@/platform/focusInPlace';
import { keyboard } from '@/platform/keyboard';
import { useHeldInPlace } from '@/platform/useHeldInPlace';
import { InputFixedContext } from './context';
import {
  ANSWERED_IS_GONE,
  inputFixedDraft,
  inputFixedSent,
  inputFixedState,
  NO_DRAFT,
  NO_TARGET,
  NOT_SIGNED_IN,
  type InputFixedSent,
  type InputFixedTarget,
} from './state';

const REASONS = {
  [NOT_SIGNED_IN]: 'comments.sendNotSignedIn',
  [ANSWERED_IS_GONE]: 'comments.linkUnavailable',
} as const;

function tellFailure(me: Asker, error: unknown): void {
  const message = error instanceof Error ? error.message : '';
  const reason = message in REASONS ? REASONS[message as keyof typeof REASONS] : 'comments.sendFailed';
  me.tell(t('comments.sendErrorTitle'), t(reason));
}

/** Hands a text to its target. What fails goes back to where it was written, with whom it was for. */
async function send(
  identifier: string,
  target: InputFixedTarget,
  text: string,
  reveal: InputFixedSent['reveal'],
): Promise<void> {
  const targetState = inputFixedState(identifier);
  const draftState = inputFixedDraft(identifier);
  store.set(draftState, { text, isSending: true });
  try {
    const key = await target.onSend(text.trim());
    store.set(draftState, NO_DRAFT);
    // Somebody else may be answered by now.
    const chosen = store.get(targetState);
    if (chosen !== target && chosen.id !== null) return;
    store.set(targetState, NO_TARGET);
    store.set(inputFixedSent(identifier), { key, reveal });
  } catch (error) {
    store.set(draftState, { text, isSending: false });
    store.set(targetState, target);
    throw error;
  }
}

export type DockOptions = {
  onValidationText?: (text: string) => string;
  onFocus?: (event: FocusEvent) => void;
  lockSend?: boolean;
  isModal?: boolean;
  /** In a sheet: takes what is typed without picking a target. */
  onSendRoot?: InputFixedTarget['onSend'];
  /** Brings what is being answered into view; `onlyTop` when the keyboard has just come. */
  onReveal: (ref: RefObject<unknown>, options: { onlyTop: boolean; isReply: boolean }) => void;
  /** Brings what was just sent into view. */
  onRevealSent: (row: RefObject<unknown>) => void;
};

/** What a dock holds and does, however it looks. */
export function useDock(options: DockOptions) {
  const {
    onValidationText = validationText,
    onFocus,
    lockSend = false,
    isModal = false,
    onSendRoot = NO_TARGET.onSend,
  } = options;
  const { identifier, defaultInputId, focused, ...context } = useContext(InputFixedContext);
  const [target, setTarget] = useAtom(inputFixedState(identifier));
  const [{ text, isSending }, setDraft] = useAtom(inputFixedDraft(identifier));
  const fieldRef = useRef<ComponentRef<typeof TextInput>>(null);
  useHeldInPlace(fieldRef);
  const hasTarget = target.id !== null;
  const isOpen = focused && hasTarget;
  const isLocked = lockSend || context.lockSend;
  const isReply = hasTarget && target.id !== defaultInputId;
  const root = { ...NO_TARGET, id: defaultInputId, onSend: onSendRoot };
  const latest = useLatest({
    target,
    isReply,
    isLocked,
    onReveal: options.onReveal,
    onRevealSent: options.onRevealSent,
  });

  // Its keyboard goes with it; another one is none of its business.
  useLayoutEffect(() => {
    if (!hasTarget) fieldRef.current?.blur();
  }, [hasTarget]);

  const reveal = useCallback(
    (onlyTop: boolean) => {
      const { ref } = latest.target;
      if (ref && fieldRef.current?.isFocused()) latest.onReveal(ref, { onlyTop, isReply: latest.isReply });
    },
    [latest],
  );

  /** What was begun before the screen was left waits there without the keyboard. */
  const begun = useRef(target);
  useEffect(() => {
    if (!isOpen || begun.current === target) return;
    begun.current = target;
    const hadKeyboard = keyboard.isVisible();
    focusInPlace(fieldRef.current);
    // A keyboard that comes reveals the target itself. Where none does, the dock may still cover who is being answered.
    if (hadKeyboard || (latest.isReply && !keyboard.isVisible())) reveal(false);
  }, [target, isOpen, latest, reveal]);

  useEffect(() => {
    if (!focused) return undefined;
    const rest = () => {
      fieldRef.current?.blur();
      const { id } = store.get(inputFixedState(identifier));
      // What answers nobody in particular is taken up again where it was begun.
      const isOver = id === defaultInputId || !store.get(inputFixedDraft(identifier)).text;
      if (isOver) store.set(inputFixedState(identifier), NO_TARGET);
    };
    const subscription = keyboard.addListener('keyboardDidHide', () => {
      if (isModal) rest();
      else fieldRef.current?.blur();
    });
    return () => {
      subscription.remove();
      rest();
    };
  }, [focused, identifier, defaultInputId, isModal]);

  const arrival = useRef<{ remove(): void }>(undefined);
  useEffect(() => () => arrival.current?.remove(), []);

  const onFieldFocus = (event: FocusEvent) => {
    if (isModal && !hasTarget) setTarget(root);
    arrival.current?.remove();
    if (!keyboard.isVisible()) {
      arrival.current = keyboard.addListener('keyboardDidShow', () => {
        arrival.current?.remove();
        reveal(true);
      });
    }
    onFocus?.(event);
  };

  return {
    ...context,
    focused,
    target,
    isOpen,
    isReply,
    isLocked,
    reset() {
      setDraft((draft) => ({ ...draft, text: '' }));
      setTarget(NO_TARGET);
    },
    field: {
      ref: fieldRef,
      value: text,
      sending: isSending,
      disabledSend: isLocked || isSending,
      onChangeText: (next: string) => setDraft((draft) => ({ ...draft, text: onValidationText(next) })),
      onFocus: onFieldFocus,
      onSend() {
        if (!text.trim() || store.get(inputFixedDraft(identifier)).isSending) return;
        void asked((me) =>
          send(identifier, hasTarget ? target : root, text, (row) => latest.onRevealSent(row)).catch(
            // The lock says it itself.
            (error: unknown) => latest.isLocked || tellFailure(me, error),
          ),
        );
      },
    },
  };
}
