import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { isTabletState, safeAreaState, tabBarInsetsState } from '@/core/shared/layout';
import { personalAtom } from '@/core/shared/person';
import { getHeaderListLayout, type HeaderListParams } from './layout';

export type { HeaderListLayout, HeaderListParams } from './layout';

export type HeaderListSearch = {
  /** Written when the user has paused typing. */
  text: string;
  /** The header shows its search bar only, above the results. */
  focus: boolean;
  /** A filter of the tab's lists is in use. */
  filter: boolean;
};

export const EMPTY_SEARCH: HeaderListSearch = { text: '', focus: false, filter: false };

const byId = (id: string) => id;

/** The room that an ad banner gets before it has reported its own height. */
const EXPECTED_BANNER_HEIGHT = 60;

export const headerListBannerHeightState = keyedFamily(byId, () => atom(EXPECTED_BANNER_HEIGHT));

export const headerListState = keyedFamily(
  ({ key, isBoxersScreen = false, hideSearchBar = false }: HeaderListParams) =>
    `${isBoxersScreen}:${hideSearchBar}:${key}`,
  (params) =>
    atom((get) =>
      getHeaderListLayout(params, {
        bannerHeight: get(headerListBannerHeightState(params.key)),
        isTablet: get(isTabletState),
        insets: get(safeAreaState),
        tabBar: get(tabBarInsetsState),
      }),
    ),
);

export const headerListSearchState = keyedFamily(byId, () => personalAtom(EMPTY_SEARCH));

/** True from the moment the results panel has slid in until it has slid out. */
export const headerListSearchLayoutDisplayed = keyedFamily(byId, () => personalAtom(false));

/** Reads the whole record; a write changes the given fields only. */
export const headerListSearchSelector = keyedFamily(byId, (id: string) =>
  atom(
    (get) => get(headerListSearchState(id)),
    (get, set, change: Partial<HeaderListSearch>) => {
      const search = get(headerListSearchState(id));
      const fields = Object.keys(change) as (keyof HeaderListSearch)[];
      if (fields.some((field) => search[field] !== change[field])) {
        set(headerListSearchState(id), { ...search, ...change });
      }
    },
  ),
);

export const headerListSearchActiveSelector = keyedFamily(byId, (id: string) =>
  atom((get) => {
    const { text, focus } = get(headerListSearchState(id));
    return focus || text !== '';
  }),
);
