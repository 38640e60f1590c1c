import type { LayoutChangeEvent } from 'react-native';

/** For a view at the end of what scrolls, as high as what lies over it: keyboards lead to nothing below that. */
export const keepFocusAbove: ((event: LayoutChangeEvent) => void) | undefined = undefined;
