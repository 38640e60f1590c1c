/*
 * Puts the input at the bottom of a screen or sheet and joins the hooks behind it: `useDock` gives
 * the target and the field's props, `useDockMotion` the heights, `useKeyboardRise` the keyboard's
 * share. After a pick or a finished send, a reveal callback waits for the layout, adds up what is
 * covered at the bottom and passes that to `onScrollOffset`. A screen gets a dock that opens and
 * closes, a sheet one that stays.
 */
import { useAtomValue } from 'jotai';
import { type ComponentProps, type ComponentType, useContext } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle, type SharedValue } from 'react-native-reanimated';
import { safeAreaState } from '@/core/shared/layout';
import { useTranslate } from '@/core/shared/text';
import { timeout } from '@/core/utils/timeout';
import { Inert } from '@/platform/Inert';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { InputFixedContext } from './context';
import { InputFixed } from './InputFixed';
import { InputFixedHeader } from './InputFixedHeader';
import { useDock, type DockOptions } from './useDock';
import { OPENING, useDockMotion } from './useDockMotion';
import type { RevealRequest } from './useInputFixedScroll';
import type { InputFixedMarkers } from './useInputFixedShow';
import { useKeyboardRise } from './useKeyboardRise';

/**
 * The field's `value` comes from the dock, and `onFocus` is the one of `DockOptions`, so the
 * field's own versions are left out.
 */
type Props = Omit<ComponentProps<typeof InputFixed>, 'value' | 'onFocus' | 'ref'> &
  Partial<InputFixedMarkers> &
  Omit<DockOptions, 'onReveal' | 'onRevealSent'> & {
    /** Of the screen's `useInputFixedScroll`. */
    onScrollOffset: (request: RevealRequest) => Promise<void>;
    LockSendElement?: ComponentType;
    /** In a sheet: told how high the dock is. */
    onDockHeight?: (height: number) => void;
    /** In a sheet: how far its bottom lies below the window. */
    sheetOffset?: SharedValue<number>;
  };

/** Dock and keyboard have gone by then, and a sheet has sunk. */
const CLOSING = 400;

const nextFrame = () => new Promise((resolve) => requestAnimationFrame(resolve));

/**
 * The one input of a provider, at the bottom of its screen. It opens for what the user wants to answer and stands on
 * the keyboard; at the bottom of a sheet (`isModal`) it is always open.
 */
export function InputFixedContainer({
  onScrollOffset,
  onValidationText,
  onFocus,
  lockSend,
  LockSendElement,
  inputFixedShowTop,
  inputFixedAreaBottom,
  isModal = false,
  onSendRoot,
  onDockHeight,
  sheetOffset,
  placeholder,
  containerStyle,
  ...props
}: Props) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { bottom } = useAtomValue(safeAreaState);
  const rise = useKeyboardRise();
  const { inputHeight } = useContext(InputFixedContext);

  // The callbacks below use `isOpening` and `innerHeight`, which are declared further down because
  // `useDockMotion` needs `dock.isOpen`. They may therefore run only after this render, not during
  // it.
  const dock = useDock({
    onValidationText,
    onFocus,
    lockSend,
    isModal,
    onSendRoot,
    async onReveal(ref, { onlyTop, isReply }) {
      // The end of the content has to make room for dock and keyboard first.
      if (isOpening()) await timeout(OPENING.duration);
      // Waiting twice lets a full frame pass before the heights below are read.
      await nextFrame();
      await nextFrame();
      // The larger of the two and not their sum, as the keyboard covers the free area too: 300 and
      // 34 give 300, and 0 and 34 give 34.
      const below = Math.max(rise.get(), inputFixedAreaBottom?.get() ?? 0);
      // The limit applies only on a screen and when no reply is being written; a missing or null
      // value means no limit.
      const maxScrollY = isReply || isModal ? undefined : (inputFixedShowTop?.get() ?? undefined);
      await onScrollOffset({ ref, inputHeight: innerHeight.get() + below, onlyTop, maxScrollY }).catch(() => {});
    },
    async onRevealSent(ref) {
      // Taken before the wait, so the request carries the moment it was made and not one 400 ms
      // later.
      const since = Date.now();
      await timeout(CLOSING);
      // The sheet's dock is still there, so its height counts, together with the part of the sheet
      // below the window: 70 + 20 = 90. On a screen the provider's height is read, which is 0 once
      // the dock has closed.
      const height = isModal ? innerHeight.get() + (sheetOffset?.get() ?? 0) : inputHeight.get();
      const below = Math.max(rise.get(), inputFixedAreaBottom?.get() ?? 0);
      await onScrollOffset({ ref, inputHeight: height + below, onlyTop: false, since }).catch(() => {});
    },
  });
  const { target, isLocked, isReply, reset, field } = dock;
  const { outerStyle, innerHeight, isOpening, onInnerLayout } = useDockMotion(dock.isOpen, inputFixedAreaBottom, rise);
  const areaStyle = useAnimatedStyle(() => ({ height: inputFixedAreaBottom?.get() ?? 0 }));
  // Only a focused dock is lifted; a keyboard raised for another field leaves it where it is. The
  // lift uses up the bottom padding first: with `bottom` at 34, a lift of 20 leaves 14 and a lift
  // of 300 leaves 0, never less.
  const sheetStyle = useAnimatedStyle(() => {
    const lift = dock.focused ? rise.get() : 0;
    return {
      paddingBottom: Math.max(0, bottom - lift),
      transform: [{ translateY: -lift - (sheetOffset?.get() ?? 0) }],
    };
  });
  // Has to stay below the hooks, which must run in the same order on every render.
  if (dock.disabled) return null;

  const hasHeader = Boolean(target.title);
  const Lock = LockSendElement ?? dock.LockSendElement;
  // `field` is spread after `props`, so what the dock sets wins over what the caller passes.
  const content = (
    <View style={styles.content}>
      {hasHeader ? <InputFixedHeader title={target.title ?? ''} comment={target.comment} onPress={reset} /> : null}
      {isLocked ? <Lock /> : null}
      <InputFixed
        {...props}
        {...field}
        placeholder={placeholder ?? t(isReply ? 'comments.input.replyPlaceholder' : 'comments.input.placeholder')}
        sendingAccessibilityLabel={t('comments.sending')}
        containerStyle={[
          styles.field,
          hasHeader && styles.belowHeader,
          isLocked && styles.belowLock,
          isModal && styles.sheetField,
          containerStyle,
        ]}
      />
    </View>
  );

  // Two heights are measured here: the outer one, with line and bottom padding, goes to
  // `onDockHeight`, the inner one, of the content alone, to `useDockMotion`.
  if (isModal) {
    return (
      <Animated.View
        style={[styles.sheetDock, sheetStyle]}
        onLayout={({ nativeEvent }) => onDockHeight?.(nativeEvent.layout.height)}
      >
        <View style={styles.line} />
        <View onLayout={onInnerLayout}>{content}</View>
      </Animated.View>
    );
  }
  // A closed dock stays mounted and is only made inert. Its inner part is positioned absolutely,
  // so it is measured at its full height whatever the animated outer height is, and `area` hangs
  // below it without adding to that.
  return (
    <Animated.View style={[styles.dock, outerStyle]}>
      <Inert inert={!dock.isOpen} style={styles.inner} onLayout={onInnerLayout}>
        {content}
        <Animated.View style={[styles.area, areaStyle]} />
      </Inert>
    </Animated.View>
  );
}

const themeStyles = createThemeStyles(({ background, background2, space }) => {
  const full = { position: 'absolute', left: 0, right: 0 } as const;
  return StyleSheet.create({
    dock: { width: '100%', zIndex: 10 },
    inner: { ...full, top: 0, zIndex: 10, backgroundColor: background },
    /** Behind what the system keeps free below the dock. */
    area: { ...full, top: '100%', backgroundColor: background },
    content: { width: '100%', maxWidth: 768, alignSelf: 'center' },
    field: { marginVertical: space.md, marginHorizontal: space.xl },
    belowHeader: { marginTop: 0 },
    belowLock: { marginTop: 4 },
    sheetDock: { ...full, bottom: 0, zIndex: 10, elevation: 2, backgroundColor: background2 },
    sheetField: { backgroundColor: background },
    line: { height: StyleSheet.hairlineWidth, backgroundColor: 'rgba(0,0,0,0.16)' },
  });
});
