import type { ScrollViewProps } from 'react-native';

export type SnappingProps = Pick<ScrollViewProps, 'snapToOffsets' | 'decelerationRate'>;

/** Lets a row come to rest only at these places. `getNode` gives the scroll view once it is there. */
export const useSnapping = (_getNode: () => unknown, offsets: number[]): SnappingProps => ({
  snapToOffsets: offsets,
  decelerationRate: 'fast',
});

/** Lets a row of cards rest on each of them, the next one after every slide. */
export const useIntervalSnapping = (_getNode: () => unknown, interval: number, _count: number): ScrollViewProps => ({
  snapToInterval: interval,
  snapToAlignment: 'start',
  disableIntervalMomentum: true,
  decelerationRate: 'fast',
});
