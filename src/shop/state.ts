import { atom } from 'jotai';

/** The shop lists only what is on sale. */
export const shopOnSaleState = atom(false);

/** The categories that the shop offers, by name. */
export const shopCategoryOptionsState = atom<string[]>([]);

/** Those that the user switched off. */
export const shopExcludedCategoriesState = atom<string[]>([]);
