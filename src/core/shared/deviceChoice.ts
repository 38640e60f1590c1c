import { atom } from 'jotai';
import { RESET } from 'jotai/utils';
import { createLocalStorageAtom, getsAsync, getString } from '../persisted';

/** Whose account has this phone; null for a visitor. */
export const accountState = atom<string | null>(null);

const persistedText = <Text extends string>(key: string, isKnown: (text: string) => text is Text) =>
  createLocalStorageAtom<Text | null>(key, null, [
    getsAsync.createGetCustomEffect((key) => {
      const stored = getString(key);
      return stored && isKnown(stored) ? stored : null;
    }),
    getsAsync.setAsyncValue,
  ]);

/**
 * What this device looks like and speaks: as it was chosen here, by whomever, else as its account has it. An account is
 * told only what its own person chose; it would take anything else to their other devices.
 */
export function deviceChoice<Choice extends string>(
  key: string,
  accountKey: string,
  isKnown: (text: string) => text is Choice,
) {
  const chosen = persistedText(key, isKnown);
  const chooser = persistedText(`${key}ChosenBy`, (_uid): _uid is string => true);
  const ofAccount = persistedText(accountKey, isKnown);
  return {
    /** What the account was told last, here or on another device. */
    ofAccount,
    /** Setting it chooses it for this device. */
    inForce: atom(
      (get) => get(chosen) ?? get(ofAccount),
      (get, set, choice: Choice | typeof RESET) => {
        set(chosen, choice);
        set(chooser, get(accountState) ?? RESET);
      },
    ),
    /** What the account may be told. */
    own: atom((get) => (get(chooser) === get(accountState) && get(chosen)) || get(ofAccount)),
    /** What a visitor chose is theirs when they sign in; what an account has told goes with it. */
    changeAccount: atom(null, (get, set, { hasLeft }: { hasLeft: boolean }) => {
      if (hasLeft) set(ofAccount, RESET);
      if (get(chosen) && !get(chooser)) set(chooser, get(accountState) ?? RESET);
    }),
  };
}
