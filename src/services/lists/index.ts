export { useBarsMapValue, useBarsValue, useGetBars, useSetBars } from './bars';
export { useFightsCheckTimerAddListener, useFightsCheckTimerRun } from './checkTimer';
export { divisionsState, useDivisionValue, useGetDivisions, useSetDivision } from './divisions';
export { IsEventNow, useEventLive } from './eventLive';
export { networksState, useGetNetworks, useNetworkMapValue, useSetNetwork } from './networks';
