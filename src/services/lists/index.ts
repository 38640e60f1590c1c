export { useBarsMapValue, useBarsValue, useGetBars, useSetBars } from './bars';
export { useFightsCheckTimerAddListener, useFightsCheckTimerRun, type FightsCheck } from './checkTimer';
export { divisionsState, useDivisionValue, useGetDivisions, useSetDivision } from './divisions';
export { IsEventNow, useEventLive, type EventNow } from './eventLive';
export { networksState, useGetNetworks, useNetworkMapValue, useSetNetwork } from './networks';
