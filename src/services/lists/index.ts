export { useBarsMapValue, useBarsValue, useGetBars, useSetBars } from './bars';
export { useFightsCheckTimerAddListener, useFightsCheckTimerRun, type FightsCheck } from './checkTimer';
export { divisionsState, useDivisionValue, useGetDivisions, useSetDivision } from './divisions';
export { IsEventNow, useEventLive, type EventNow } from './eventLive';
export {
  fightsDatesFilterState,
  fightsNetworksFilterState,
  fightsTypeState,
  type FightsType,
  type FilterDate,
  type FilterDateId,
  type FilterNetwork,
} from './fightsTab';
export { networksState, useGetNetworks, useNetworkMapValue, useSetNetwork } from './networks';
