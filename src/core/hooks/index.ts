// For features. Core, services, theme and components import the single files.

export * from '../remoteConfig/hooks';
export * from './createEventEmitter';
export { retryFailed } from './queryFetch';
export * from './useActivePolling';
export * from './useAppState';
export * from './useAspectRatio';
export * from './useAspectRatioURL';
export * from './useBackHandler';
export * from './useBackHandlerClose';
export * from './useChecked';
export * from './useCountDown';
export * from './useDebounceEffect';
export * from './useEventByAppActiveAfterDuration';
export * from './useEventEmitter';
export * from './useGetMessageErrorFromQueryList';
export * from './useGoBack';
export * from './useInputScrollHandler';
export * from './useKeyboard';
export * from './useLatest';
export * from './useLoadableValue';
export * from './useNotificationPermissions';
export * from './useQueryItem';
export * from './useQueryList';
export * from './useSectionViewableLastItem';
export * from './useShowPerformanceComponent';
export * from './useStateRef';
