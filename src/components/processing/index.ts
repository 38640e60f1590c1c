/** Everything about being busy. */
export { useProcessing, useProcessingIsRun, useProcessingRun } from '@/core/processing';
export { LoadingDots } from './LoadingDots';
export { Processes } from './Processes';
export { Processing } from './Processing';
export { ProcessingDots } from './ProcessingDots';
export { ProcessingRefresh } from './ProcessingRefresh';
export { RefreshControl } from './RefreshControl';
export { useProcessingRefresh } from './useProcessingRefresh';
export { useProcessingRefreshControl } from './useProcessingRefreshControl';
