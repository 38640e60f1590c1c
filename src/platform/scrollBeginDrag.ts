import type { ScrollViewProps } from 'react-native';

export type ScrollBeginDrag = ScrollViewProps['onScrollBeginDrag'];
type ScrollBeginDragProps = Pick<ScrollViewProps, 'onScrollBeginDrag'>;

/** The properties by which a scroll view reports the start of every drag. */
export const useScrollBeginDrag = (onScrollBeginDrag: ScrollBeginDrag): ScrollBeginDragProps => ({ onScrollBeginDrag });
