export { InputFixedContext } from './context';
export { NOT_SIGNED_IN } from './emitter';
export { InputFixed } from './InputFixed';
export { InputFixedContainer } from './InputFixedContainer';
export { InputFixedHeight } from './InputFixedHeight';
export { InputFixedPlaceholder } from './InputFixedPlaceholder';
export { InputFixedProvider } from './InputFixedProvider';
export {
  useClearInputFixed,
  useInputCommentRef,
  useInputFixedId,
  useInputFixedSend,
  useIsInputFixedOpen,
} from './targets';
export { useInputFixedScroll } from './useInputFixedScroll';
export { useInputFixedShow } from './useInputFixedShow';
export { useKeyboardRise } from './useKeyboardRise';
