import { useIsFocused } from '@react-navigation/native';
import { useState } from 'react';

/** While another screen covers this one, it stays as it was left. */
export function useHeldWhileCovered<T>(value: T): T {
  const isFocused = useIsFocused();
  const [held, setHeld] = useState(value);
  if (isFocused && held !== value) setHeld(value);
  return isFocused ? value : held;
}
