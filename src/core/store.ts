import { getDefaultStore } from 'jotai';

/** The app's one atom store: jotai's hooks use it without a provider. */
export const store = getDefaultStore();
