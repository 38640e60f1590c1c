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

/** `lastY` is where the header left off; a jump that the user shouldn't see is added to it first. */
export function useFollowedScroll({ type, onScroll }: Options): {
  onScroll: ListScrollHandler;
  lastY: SharedValue<number>;
} {
  const { getContentOffsetY, headerOffset, driver } = useHeaderListAnimationContext();
  const contentOffsetY = getContentOffsetY(type);
  const lastY = useSharedValue(0);

  const handler = useAnimatedScrollHandler((event) => {
    // A list that bounces at its end doesn't scroll back.
    const end = Math.max(0, event.contentSize.height - event.layoutMeasurement.height);
    const y = Math.min(event.contentOffset.y, end);
    const { type: drivingType, hideHeight } = driver.get();
    if (drivingType === type) headerOffset.set(moveHeader(headerOffset.get(), lastY.get(), y, hideHeight));
    lastY.set(y);
    contentOffsetY.set(event.contentOffset.y);
    if (onScroll) scheduleOnRN(onScroll, event);
  });
  return { onScroll: handler, lastY };
}
