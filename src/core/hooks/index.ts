// For features. Core, services, theme and components import the single files.

export {
  useConfigObject,
  useConfigArray,
  useConfigNumber,
  useConfigBoolean,
  useConfigString,
} from '../remoteConfig/hooks';
export { type EventEmitter, createEventEmitter, EventEmitterEmpty } from './createEventEmitter';
export { retryFailed } from './queryFetch';
export { useActivePolling } from './useActivePolling';
export { useAnnounced } from './useAnnounced';
export { useAppState } from './useAppState';
export { useAspectRatio } from './useAspectRatio';
export { useAspectRatioURL } from './useAspectRatioURL';
export { useBackHandler } from './useBackHandler';
export { useBackHandlerClose } from './useBackHandlerClose';
export { useChecked } from './useChecked';
export { formatCountDown, countDown, useCountDown } from './useCountDown';
export { useDebounceEffect } from './useDebounceEffect';
export { useDeviceValue } from './useDeviceValue';
export { useEventByAppActiveAfterDuration } from './useEventByAppActiveAfterDuration';
export { useEventEmitter } from './useEventEmitter';
export { useGetMessageErrorFromQueryList } from './useGetMessageErrorFromQueryList';
export { useGoBack } from './useGoBack';
export { useInputScrollHandler } from './useInputScrollHandler';
export { useIsNarrow, useIsTextLarge, useLines } from './useIsNarrow';
export { useIsSeen, useSight } from './useIsSeen';
export { useKeyboard } from './useKeyboard';
export { useLatest } from './useLatest';
export { useLoadableValue } from './useLoadableValue';
export { useNotificationPermissions } from './useNotificationPermissions';
export { askAhead, type Question, useQueryItem } from './useQueryItem';
export { useQueryList } from './useQueryList';
export { useReadOn } from './useReadOn';
export { useRecordKey } from './useRecordKey';
export { useSectionViewableLastItem } from './useSectionViewableLastItem';
export { useShowPerformanceComponent } from './useShowPerformanceComponent';
export { useStateRef } from './useStateRef';
