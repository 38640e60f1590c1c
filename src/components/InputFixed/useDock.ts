import { useAtom } from 'jotai';
import {
  useCallback,
  useContext,
  useEffect,
  useLayoutEffect,
  useRef,
  useState,
  type ComponentRef,
  type RefObject,
} from 'react';
import type { FocusEvent, TextInput } from 'react-native';
import { useLatest } from '@/core/hooks/useLatest';
import { t } from '@/core/shared/text';
import { validationText } from '@/core/utils/userText';
import { Alert } from '@/platform/alert';
import { focusInPlace } from '@/platform/focusInPlace';
import { keyboard } from '@/platform/keyboard';
import { useHeldInPlace } from '@/platform/useHeldInPlace';
import { InputFixedContext } from './context';
import { NO_COMMENT_HANDLER, NOT_SIGNED_IN } from './emitter';
import { inputFixedState, NO_TARGET } from './state';
import { useInputCommentRef } from './targets';

const REASONS = {
  [NOT_SIGNED_IN]: 'comments.sendNotSignedIn',
  [NO_COMMENT_HANDLER]: 'comments.sendCouldNotDeliver',
} as const;

function tellFailure(error: unknown): void {
  const { message } = error as Error;
  const reason = message in REASONS ? REASONS[message as keyof typeof REASONS] : 'comments.sendFailed';
  Alert.alert(t('comments.sendErrorTitle'), t(reason));
}

export type DockOptions = {
  onValidationText?: (text: string) => string;
  onFocus?: (event: FocusEvent) => void;
  lockSend?: boolean;
  isModal?: boolean;
  /** In a sheet: who gets what is typed without picking a target. */
  rootSendId?: string;
  /** Brings what is being answered into view; `onlyTop` when the keyboard has just come. */
  onReveal: (ref: RefObject<unknown>, options: { onlyTop: boolean; isReply: boolean }) => void;
};

/** What a dock holds and does, however it looks. */
export function useDock(options: DockOptions) {
  const { onValidationText = validationText, onFocus, lockSend = false, isModal = false, rootSendId } = options;
  const { identifier, defaultInputId, focused, inputFixedEmitSend, ...context } = useContext(InputFixedContext);
  const [target, setTarget] = useAtom(inputFixedState(identifier));
  const { inputCommentRef } = useInputCommentRef();
  const fieldRef = useRef<ComponentRef<typeof TextInput>>(null);
  useHeldInPlace(fieldRef);
  const [text, setText] = useState('');
  const [isSending, setIsSending] = useState(false);
  const isInFlight = useRef(false);
  /** The text was refused: it stays until it gets through or its author drops it. */
  const isRefused = useRef(false);
  const hasTarget = target.id !== null;
  const isOpen = focused && hasTarget;
  const isLocked = lockSend || context.lockSend;
  const isReply = hasTarget && target.id !== rootSendId && target.id !== defaultInputId;
  const latest = useLatest({ text, target, isReply, isLocked, onReveal: options.onReveal });

  const [hadTarget, setHadTarget] = useState(hasTarget);
  if (hadTarget !== hasTarget) {
    setHadTarget(hasTarget);
    if (!hasTarget) setText('');
  }

  const reset = useCallback(() => {
    // The keyboard may be somebody else's by now.
    if (latest.target.id === null) return;
    keyboard.dismiss();
    setTarget(NO_TARGET);
  }, [latest, setTarget]);
  useEffect(() => reset, [reset]);

  useLayoutEffect(() => {
    if (hasTarget) return;
    fieldRef.current?.blur();
    inputCommentRef.current = null;
    isRefused.current = false;
  }, [hasTarget, inputCommentRef]);

  const reveal = useCallback(
    (onlyTop: boolean) => {
      if (fieldRef.current?.isFocused()) latest.onReveal(inputCommentRef, { onlyTop, isReply: latest.isReply });
    },
    [latest, inputCommentRef],
  );

  useEffect(() => {
    if (!isOpen) return;
    const hadKeyboard = keyboard.isVisible();
    focusInPlace(fieldRef.current);
    // A keyboard that comes reveals the target itself. Where none does, the dock may still cover who is being answered.
    if (hadKeyboard || (latest.isReply && !keyboard.isVisible())) reveal(false);
    // Also when the same target is picked once more.
  }, [target, isOpen, latest, reveal]);

  useEffect(() => {
    if (!focused) return undefined;
    /** What is on its way, or couldn't be sent, isn't dropped. */
    const leave = () => {
      if (isInFlight.current || isRefused.current || (latest.isLocked && latest.text)) keyboard.dismiss();
      else reset();
    };
    const subscription = keyboard.addListener('keyboardDidHide', () => {
      fieldRef.current?.blur();
      if (isModal) leave();
    });
    return () => {
      subscription.remove();
      leave();
    };
  }, [focused, isModal, latest, reset]);

  const arrival = useRef<{ remove(): void }>(undefined);
  useEffect(() => () => arrival.current?.remove(), []);

  const onFieldFocus = (event: FocusEvent) => {
    if (isModal && !hasTarget && rootSendId) setTarget({ ...NO_TARGET, id: rootSendId });
    arrival.current?.remove();
    if (!keyboard.isVisible()) {
      arrival.current = keyboard.addListener('keyboardDidShow', () => {
        arrival.current?.remove();
        reveal(true);
      });
    }
    onFocus?.(event);
  };

  const onSend = async () => {
    const trimmed = latest.text.trim();
    if (!trimmed || isInFlight.current) return;
    const sent = latest.target;
    isInFlight.current = true;
    setIsSending(true);
    try {
      await inputFixedEmitSend({ type: 'send', id: sent.id ?? rootSendId ?? defaultInputId, text: trimmed });
      isRefused.current = false;
      setText('');
      // Somebody else may be answered by now.
      if (latest.target === sent) reset();
    } catch (error) {
      isRefused.current = true;
      // The lock says it itself.
      if (!latest.isLocked) tellFailure(error);
    }
    isInFlight.current = false;
    setIsSending(false);
  };

  return {
    ...context,
    focused,
    target,
    isOpen,
    isReply,
    isLocked,
    reset,
    field: {
      ref: fieldRef,
      value: text,
      sending: isSending,
      disabledSend: isLocked || isSending,
      onChangeText: (next: string) => setText(onValidationText(next)),
      onFocus: onFieldFocus,
      onSend,
    },
  };
}
