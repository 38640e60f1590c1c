export { MarkdownPlaceholder } from './MarkdownPlaceholder';
export { Skeleton } from './Skeleton';
export { SkeletonBase } from './SkeletonBase';
