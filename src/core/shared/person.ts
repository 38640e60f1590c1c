import { atom, type Getter } from 'jotai';
import type { SetStateAction } from 'react';
import { themeChoice } from './appAtoms';
import { accountState } from './deviceChoice';
import { languageChoice } from './language';

const countState = atom(0);

/**
 * Another number for each person who uses the app, one after the other. A visitor who signs in stays who they are; who
 * leaves an account makes room for somebody else. Set to the account that is signed in, or to null for a visitor.
 */
export const personState = atom(
  (get) => get(countState),
  (get, set, account: string | null) => {
    const left = get(accountState);
    set(accountState, account);
    const hasLeft = left ? account !== left : !account;
    for (const { changeAccount } of [languageChoice, themeChoice]) set(changeAccount, { hasLeft });
    if (left && account !== left) set(countState, (count) => count + 1);
  },
);

/** An atom for what a person types or chooses: for the next one it is as it was at the start. */
export function personalAtom<Value>(initial: Value) {
  const heldState = atom({ person: 0, value: initial });
  const read = (get: Getter): Value => {
    const { person, value } = get(heldState);
    return person === get(personState) ? value : initial;
  };
  return atom(read, (get, set, update: SetStateAction<Value>) => {
    const value = typeof update === 'function' ? (update as (known: Value) => Value)(read(get)) : update;
    set(heldState, { person: get(personState), value });
  });
}
