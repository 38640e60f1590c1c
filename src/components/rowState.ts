import { createContext, useContext, useState } from 'react';

/** What the row around it holds, for as long as the list is there. */
export const RowStateContext = createContext<Map<string, unknown> | undefined>(undefined);

/**
 * `useState` for what somebody opens in a row of a `List`: it is still open when the row comes back from far outside the
 * screen. `name` tells it from what else the row holds. Of rows that nobody has touched only that is kept which a function
 * gave: it would give something else the next time.
 */
export function useRowState<State>(name: string, initial: State | (() => State)): [State, (next: State) => void] {
  const kept = useContext(RowStateContext);
  const [state, setState] = useState(() => {
    if (kept?.has(name)) return kept.get(name) as State;
    if (!(initial instanceof Function)) return initial;
    const made = initial();
    kept?.set(name, made);
    return made;
  });
  const change = (next: State) => {
    kept?.set(name, next);
    setState(next);
  };
  return [state, change];
}
