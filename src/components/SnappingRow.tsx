import { useImperativeHandle, useRef, type ComponentRef, type Ref } from 'react';
import { ScrollView, type ScrollViewProps } from 'react-native';
import { useIntervalSnapping } from '@/platform/snapping';

type SnappingRowProps = ScrollViewProps & {
  ref?: Ref<ComponentRef<typeof ScrollView>>;
  /** From the beginning of one card to that of the next. */
  interval: number;
  count: number;
};

/** A row of cards that comes to rest on one of them, however fast it is slid. */
export function SnappingRow({ ref, interval, count, ...props }: SnappingRowProps) {
  const row = useRef<ComponentRef<typeof ScrollView>>(null);
  useImperativeHandle(ref, () => row.current!);
  const snapping = useIntervalSnapping(() => row.current?.getScrollableNode(), interval, count);
  return (
    <ScrollView
      ref={row}
      horizontal
      nestedScrollEnabled
      showsHorizontalScrollIndicator={false}
      {...snapping}
      {...props}
    />
  );
}
