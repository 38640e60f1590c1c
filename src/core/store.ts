import { createStore } from 'jotai';

/** The app's one atom store: screens reach it through the provider, everything else through this. */
export const store = createStore();
