export { useBarsMapValue, useBarsValue, useGetBars, useSetBars } from './bars';
export { divisionsState, useDivisionValue, useGetDivisions, useSetDivision } from './divisions';
export { useEventBell, useEventsTime, useSpreadOut } from './eventClock';
export { byLatest, bySoonest } from './eventOrder';
export { IsEventNow, useEventLive, useIsPast, useLiveEvents } from './eventLive';
export { networksState, useGetNetworks, useNetworkMapValue, useSetNetwork } from './networks';
export { useRenewal } from './useRenewal';
