import { useState } from 'react';
import { createEventEmitter, type EventEmitter } from './createEventEmitter';

/** An emitter of the component's own. */
export function useEventEmitter<T = void>(): EventEmitter<T> {
  const [emitter] = useState(() => createEventEmitter<T>());
  return emitter;
}
