import { useGoBack } from './useGoBack';

/** The back button of the tab screens: it closes what can be closed, and leaves the app from a first screen. */
export const useBackHandlerClose = (): void => useGoBack();
