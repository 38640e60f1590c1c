import { useState } from 'react';

/** A value that takes the place of the one before only when it is ready. Keep it the same object while nothing changes. */
export function useLastReady<Value extends object>(value: Value, isReady: boolean): Value {
  const [last, setLast] = useState(value);
  if (isReady && last !== value) setLast(value);
  return isReady ? value : last;
}
