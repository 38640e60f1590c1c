export { onConnectionChange } from './browser';

/** Says that a request got no answer. Browsers know by themselves when they have lost their connection. */
export function doubtConnection(): void {}
