/*
 * Wraps the system modal so that its ways to close share one guard. A backdrop press, a close
 * request and, on iOS, the dismissal each pass through it, and the first to arrive blocks the
 * others until visible turns true again.
 */
import { useLayoutEffect, useRef } from 'react';
import {
  KeyboardAvoidingView,
  Modal as SystemModal,
  Pressable,
  StyleSheet,
  type ModalProps as SystemModalProps,
  type StyleProp,
  type ViewStyle,
} from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { os } from '@/platform/os';

export type ModalProps = Omit<SystemModalProps, 'style'> & {
  /**
   * Also stands in for onRequestClose and onDismiss where these are not given.
   */
  onPressOutside?: () => void;
  /** While it is, nothing closes the dialog. */
  locked?: boolean;
  /**
   * Goes to the view around the content, while styleModal goes to the system modal itself.
   */
  style?: StyleProp<ViewStyle>;
  styleModal?: StyleProp<ViewStyle>;
};

/** A dialog over the current screen. However it is closed, one handler runs, once a showing. */
export function Modal({
  visible = true,
  onPressOutside,
  onRequestClose = onPressOutside,
  onDismiss = onPressOutside,
  locked = false,
  style,
  styleModal,
  children,
  ...props
}: ModalProps) {
  // A ref, not state: two events before the next draw must already see the change.
  const isClosed = useRef(false);
  useLayoutEffect(() => {
    if (visible) isClosed.current = false;
  }, [visible]);

  const once =
    <Args extends unknown[]>(handler?: (...args: Args) => void) =>
    (...args: Args) => {
      // Locked returns before the mark is set, so an attempt made while locked doesn't use up the
      // showing.
      if (locked || isClosed.current) return;
      isClosed.current = true;
      handler?.(...args);
    };

  // The spread props come last, so a caller's animationType replaces the slide.
  return (
    <SystemModal
      transparent
      animationType="slide"
      visible={visible}
      onDismiss={os === 'ios' ? once(onDismiss) : undefined}
      onRequestClose={once(onRequestClose)}
      style={styleModal}
      {...props}
    >
      <GestureHandlerRootView style={styles.fill}>
        <KeyboardAvoidingView behavior={os === 'ios' ? 'padding' : undefined} style={[styles.center, style]}>
          <Pressable accessible={false} tabIndex={-1} style={StyleSheet.absoluteFill} onPress={once(onPressOutside)} />
          {children}
        </KeyboardAvoidingView>
      </GestureHandlerRootView>
    </SystemModal>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  center: { alignItems: 'center', height: '100%', justifyContent: 'center', width: '100%' },
});
