import { useAnimatedScrollHandler, useSharedValue, type SharedValue } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import type { ReanimatedScrollEvent } from 'react-native-reanimated/lib/typescript/hook/commonTypes';
import type { ListScrollHandler } from '../List';
import { useHeaderListAnimationContext } from './context';
import { moveHeader } from './followScroll';

type Options = {
  /** Names the list among those under the header. */
  type: string;
  onScroll?: (event: ReanimatedScrollEvent) => void;
};

/** The scroll handler of a list under the header, which moves the header while the list is the one shown. */
export function useHeaderListScroll(options: Options): { onScroll: ListScrollHandler } {
  const { onScroll } = useFollowedScroll(options);
  return { onScroll };
}

/**
 * `lastY` is where the header left off; a jump that the user shouldn't see is added to it first. While `isFollowed` is
 * off the header stays as it is.
 */
export function useFollowedScroll({ type, onScroll }: Options): {
  onScroll: ListScrollHandler;
  lastY: SharedValue<number>;
  isFollowed: SharedValue<boolean>;
} {
  const { getContentOffsetY, headerOffset, driver } = useHeaderListAnimationContext();
  const contentOffsetY = getContentOffsetY(type);
  const lastY = useSharedValue(0);
  const isFollowed = useSharedValue(true);

  const handler = useAnimatedScrollHandler((event) => {
    // Browsers report the last scrolling late, when the list may be gone.
    if (event.layoutMeasurement.height === 0) return;
    // A list that bounces at its end doesn't scroll back.
    const end = Math.max(0, event.contentSize.height - event.layoutMeasurement.height);
    const y = Math.min(event.contentOffset.y, end);
    const { type: drivingType, hideHeight } = driver.get();
    if (drivingType === type && isFollowed.get()) {
      headerOffset.set(moveHeader(headerOffset.get(), lastY.get(), y, hideHeight));
    }
    lastY.set(y);
    contentOffsetY.set(event.contentOffset.y);
    if (onScroll) scheduleOnRN(onScroll, event);
  });
  return { onScroll: handler, lastY, isFollowed };
}
