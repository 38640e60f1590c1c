export { BoxersUndercard, type BoxersUndercardProps } from './BoxersUndercard';
export { parseUndercardInfo } from './parseUndercardInfo';
