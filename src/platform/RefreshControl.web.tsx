/*
 * Wraps a scroll view and turns a pull at its top into `onRefresh`. Touch and wheel events go
 * through the pull helpers, which yield a distance; `show` remembers it and moves the spinner, and
 * `release` decides whether it was far enough. The spinner is moved by writing to its style,
 * without a render for each step. Once the owner sets `refreshing`, an effect holds the spinner in
 * place and turns it until the prop is false again.
 */
import { cloneElement, isValidElement, useEffect, useRef } from 'react';
import type { ComponentRef, ReactElement, Ref } from 'react';
import { StyleSheet, View } from 'react-native';
import type { RefreshControlProps, ViewStyle } from 'react-native';
import { createTouchPull, createWheelPull, PULL_DISTANCE } from './inner/pullGesture';

export type { RefreshControlProps } from 'react-native';

const SIZE = 40;

/** The scroll view hands its whole style to both views: the outer one keeps the place, the inner one fills it. */
const filling: ViewStyle = {
  position: 'relative',
  margin: 0,
  marginTop: 0,
  marginBottom: 0,
  marginVertical: 0,
  marginHorizontal: 0,
  inset: 0,
  top: 0,
  bottom: 0,
  flex: 1,
  width: '100%',
  maxWidth: '100%',
  minHeight: 0,
  opacity: 1,
};

/**
 * Pull-to-refresh for browsers: drag down by touch, or turn the wheel up, at
 * the top of the list. The keyboard reaches a button that shows on focus.
 */
export function RefreshControl({
  children,
  style,
  refreshing,
  onRefresh,
  enabled = true,
  progressViewOffset = 0,
  colors,
  tintColor,
  progressBackgroundColor,
  size: _size,
  title: _title,
  titleColor: _titleColor,
  ...rest
}: RefreshControlProps) {
  const root = useRef<HTMLElement>(null);
  const spinner = useRef<HTMLDivElement>(null);
  // The listeners are attached once, so they read the current props through this ref.
  const latest = useRef({ onRefresh, refreshing, enabled, progressViewOffset });

  // After every render: the spinner rests at the full pull while refreshing and is hidden
  // otherwise.
  useEffect(() => {
    latest.current = { onRefresh, refreshing, enabled, progressViewOffset };
    place(spinner.current, refreshing ? PULL_DISTANCE : 0, progressViewOffset);
  });

  useEffect(() => {
    if (!refreshing) return undefined;
    // Turns the drawing inside the disc, because the disc's own transform belongs to `place`.
    const turning = spinner.current?.firstElementChild?.animate?.(
      [{ transform: 'rotate(0deg)' }, { transform: 'rotate(360deg)' }],
      { duration: 900, iterations: Infinity },
    );
    // An endless animation keeps its element, and with it a closed screen.
    return () => turning?.cancel();
  }, [refreshing]);

  useEffect(() => (root.current ? listen(root.current, spinner, latest) : undefined), []);

  const color = String(colors?.[0] ?? tintColor ?? '#555');
  return (
    <View {...rest} ref={root as unknown as Ref<ComponentRef<typeof View>>} style={[style, styles.root]}>
      {isValidElement(children)
        ? cloneElement(children as ReactElement<{ style?: unknown }>, {
            style: [(children as ReactElement<{ style?: unknown }>).props.style, filling],
          })
        : children}
      <div ref={spinner} aria-hidden style={{ ...disc, backgroundColor: String(progressBackgroundColor ?? '#fff') }}>
        <svg
          width={22}
          height={22}
          viewBox="0 0 22 22"
          fill="none"
          stroke={color}
          strokeWidth={2.4}
          strokeLinecap="round"
        >
          <path d="M18.5 11a7.5 7.5 0 1 1-2.2-5.3" />
          <path d="M16.8 1.9v4.2h-4.2" strokeLinejoin="round" />
        </svg>
      </div>
      {enabled && onRefresh ? (
        <button
          type="button"
          data-testid="refresh_control"
          style={{
            ...button,
            top: progressViewOffset + 8,
            color,
            backgroundColor: String(progressBackgroundColor ?? '#fff'),
          }}
          onFocus={(event) => Object.assign(event.currentTarget.style, { opacity: '1', pointerEvents: 'auto' })}
          onBlur={(event) => Object.assign(event.currentTarget.style, { opacity: '0', pointerEvents: 'none' })}
          onClick={() => void onRefresh()}
        >
          Refresh
        </button>
      ) : null}
    </View>
  );
}

type Latest = { current: Pick<RefreshControlProps, 'onRefresh' | 'refreshing' | 'enabled' | 'progressViewOffset'> };

function listen(root: HTMLElement, spinner: { current: HTMLElement | null }, latest: Latest): () => void {
  // The scroll view has to stay the first child of the root, before the spinner, or the wrong
  // element's scroll position would be read.
  const scroller = root.firstElementChild as HTMLElement | null;
  if (!scroller) return () => {};
  // Or the browser reloads the page on the same pull.
  scroller.style.overscrollBehaviorY = 'contain';

  let touch: ReturnType<typeof createTouchPull> | undefined;
  const wheel = createWheelPull();
  let wheelEnd: ReturnType<typeof setTimeout> | undefined;
  let pulled = 0;

  // No pull starts or refreshes while a refresh is running, so `onRefresh` isn't called twice for
  // one.
  const free = () =>
    latest.current.enabled !== false && !latest.current.refreshing && Boolean(latest.current.onRefresh);
  const show = (distance: number) => {
    pulled = distance;
    place(spinner.current, distance, latest.current.progressViewOffset ?? 0);
  };
  const release = () => {
    // Decided before `show(0)`, which sets `pulled` back to zero.
    const refresh = pulled >= PULL_DISTANCE && free();
    touch = undefined;
    if (pulled > 0) show(0);
    if (refresh) void latest.current.onRefresh?.();
  };

  // Only a single finger put down while the list is at its top begins a pull.
  const onTouchStart = (event: TouchEvent) => {
    const point = event.touches[0];
    touch =
      point && event.touches.length === 1 && free() && scroller.scrollTop <= 0
        ? createTouchPull(point.clientX, point.clientY)
        : undefined;
  };
  const onTouchMove = (event: TouchEvent) => {
    const point = event.touches[0];
    const distance = point && touch?.move(point.clientX, point.clientY, scroller.scrollTop <= 0 && event.cancelable);
    // Without a distance the move is left to the browser as ordinary scrolling.
    if (distance === undefined) return;
    if (event.cancelable) event.preventDefault();
    show(distance);
  };
  // Unlike `release` it never refreshes, however far the pull had come.
  const onTouchCancel = () => {
    touch = undefined;
    show(0);
  };
  const onWheel = (event: WheelEvent) => {
    // With ctrl held, the wheel or a trackpad pinch zooms the page.
    if (event.ctrlKey || !free()) return;
    // Mode 1 counts lines, taken as 40 pixels each: -3 lines become -120.
    const step = event.deltaMode === 1 ? event.deltaY * 40 : event.deltaY;
    const distance = wheel.move(step, event.timeStamp, scroller.scrollTop <= 0);
    if (distance === undefined) return;
    clearTimeout(wheelEnd);
    show(distance);
    // A wheel has no release, so reaching the distance refreshes at once. `show` has to come
    // before, as `release` reads `pulled`.
    if (distance >= PULL_DISTANCE) {
      wheel.done();
      release();
    } else if (distance > 0) {
      // A shorter pull goes back when no further step comes within the gap; each step that counts
      // restarts the wait.
      wheelEnd = setTimeout(() => show(0), wheel.gap);
    }
  };

  root.addEventListener('touchstart', onTouchStart, { passive: true });
  // Not passive, or `preventDefault` would be ignored and the list would scroll along with the
  // pull.
  root.addEventListener('touchmove', onTouchMove, { passive: false });
  root.addEventListener('touchend', release);
  root.addEventListener('touchcancel', onTouchCancel);
  root.addEventListener('wheel', onWheel, { passive: true });
  return () => {
    clearTimeout(wheelEnd);
    root.removeEventListener('touchstart', onTouchStart);
    root.removeEventListener('touchmove', onTouchMove);
    root.removeEventListener('touchend', release);
    root.removeEventListener('touchcancel', onTouchCancel);
    root.removeEventListener('wheel', onWheel);
  };
}

/**
 * Places the disc for a pulled distance. Half of `PULL_DISTANCE` gives opacity 0.5 and 150
 * degrees; beyond the full distance both stay, while the disc moves on up to 1.4 times. At
 * distance 0 and offset 0 it lies at -48px, just above the top edge.
 */
function place(spinner: HTMLElement | null, distance: number, offset: number) {
  if (!spinner) return;
  const shown = Math.min(distance, PULL_DISTANCE * 1.4);
  const progress = Math.min(1, distance / PULL_DISTANCE);
  // It follows a pull without delay and glides only on the way back.
  spinner.style.transition = distance > 0 ? 'none' : 'transform 200ms ease-in-out, opacity 200ms ease-in-out';
  spinner.style.opacity = String(progress);
  spinner.style.transform = `translate(-50%, ${offset - SIZE - 8 + shown}px) rotate(${progress * 300}deg)`;
}

/**
 * Cuts off the disc while it waits above the top edge.
 */
const styles = StyleSheet.create({ root: { overflow: 'hidden' } });

const disc = {
  position: 'absolute',
  top: 0,
  left: '50%',
  width: SIZE,
  height: SIZE,
  borderRadius: SIZE / 2,
  display: 'flex',
  alignItems: 'center',
  justifyContent: 'center',
  boxShadow: '0 1px 6px rgba(0, 0, 0, 0.3)',
  opacity: 0,
  pointerEvents: 'none',
  zIndex: 100,
} as const;

/**
 * Transparent rather than without display, so the keyboard can still reach it. Until it has the
 * focus, presses go through to the list.
 */
const button = {
  position: 'absolute',
  left: '50%',
  transform: 'translateX(-50%)',
  padding: '8px 16px',
  border: 0,
  borderRadius: 16,
  font: '600 13px system-ui, sans-serif',
  boxShadow: '0 1px 6px rgba(0, 0, 0, 0.3)',
  opacity: 0,
  pointerEvents: 'none',
  zIndex: 100,
} as const;
