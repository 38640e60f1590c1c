import { useEffect, useRef, useState, type ReactNode } from 'react';
import { ScrollView, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { useSectionInset } from './Section';

const STEP = 5;
const STEP_PAUSE = 400;
const END_DISTANCE = 140;
const GAP = 12;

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
  const count = first + added;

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
