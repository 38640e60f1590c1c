import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, useWindowDimensions, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { useShowPerformanceComponent } from '@/core/hooks/useShowPerformanceComponent';
import { useSectionInset } from './Section';

const STEP = 5;
const STEP_PAUSE = 400;
const END_DISTANCE = 140;
const GAP = 12;
/** Cards are wider, so that many fill the window. */
const NARROWEST = 200;

type GrowingRailProps<T> = {
  items: readonly T[];
  /** So many are drawn at first; more than fit. */
  first?: number;
  children: (item: T) => ReactNode;
};

/** A row of cards to slide through: a few at first, more towards its end. */
export function GrowingRail<T>({ items, first = STEP, children }: GrowingRailProps<T>) {
  const inset = useSectionInset();
  const [added, setAdded] = useState(0);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);
  const { width } = useWindowDimensions();
  // Those out of sight come a moment later.
  const { show: isRestDue } = useShowPerformanceComponent();
  const count = isRestDue ? first + added : Math.min(first, Math.max(1, Math.ceil(width / NARROWEST)));

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isNearEnd = contentOffset.x + layoutMeasurement.width >= contentSize.width - END_DISTANCE;
    if (!isNearEnd || pause.current !== undefined || count >= items.length) return;
    setAdded(added + STEP);
    pause.current = setTimeout(() => {
      pause.current = undefined;
    }, STEP_PAUSE);
  };

  return (
    <ScrollView
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      scrollEventThrottle={16}
      onScroll={onScroll}
      contentContainerStyle={{ flexDirection: 'row', gap: GAP, paddingHorizontal: inset }}
    >
      {items.slice(0, count).map(children)}
    </ScrollView>
  );
}
