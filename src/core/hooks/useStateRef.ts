import { useState } from 'react';

/** The value of the first render, for the life of the component. */
export function useStateRef<T>(initial: T): T {
  const [value] = useState(() => initial);
  return value;
}
