import type { ScrollViewProps } from 'react-native';

export type SnappingProps = Pick<ScrollViewProps, 'snapToOffsets' | 'decelerationRate'>;

/** Lets a row come to rest only at these places. `getNode` gives the scroll view once it is there. */
export const useSnapping = (_getNode: () => unknown, offsets: number[]): SnappingProps => ({
  snapToOffsets: offsets,
  decelerationRate: 'fast',
});
