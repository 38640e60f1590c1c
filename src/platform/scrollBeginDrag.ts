import type { ScrollViewProps } from 'react-native';

export type ScrollBeginDragProps = Pick<ScrollViewProps, 'onScrollBeginDrag' | 'keyboardDismissMode'>;

/** The properties by which a scroll view reports the start of every drag, and sends the keyboard away with it. */
export const useScrollBeginDrag = (props: ScrollBeginDragProps): ScrollBeginDragProps => props;
