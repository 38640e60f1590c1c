import { useWindowDimensions } from 'react-native';

const NARROW = 375;

/** Whether this is a phone on which long words have no room beside others. */
export const useIsNarrow = (): boolean => useWindowDimensions().width < NARROW;
