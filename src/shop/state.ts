import { atom } from 'jotai';
import { personalAtom } from '@/core/shared/person';

/** The shop lists only what is on sale. */
export const shopOnSaleState = personalAtom(false);

/** The categories that the shop offers, by name. */
export const shopCategoryOptionsState = atom<string[]>([]);

/** Those that the user switched off. */
export const shopExcludedCategoriesState = personalAtom<string[]>([]);
