export { useHeaderListAnimationContext } from './context';
export { useHeaderListScroll } from './useHeaderListScroll';
export { useSearchLayout } from './useSearchLayout';
