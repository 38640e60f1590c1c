export { HeaderList, type HeaderListProps } from './HeaderList';
export { HeaderListProvider, type HeaderListProviderProps } from './HeaderListProvider';
export { HeaderSectionList, type HeaderSectionListProps } from './HeaderSectionList';
export { SearchLayout, type SearchLayoutProps } from './SearchLayout';
export { useHeaderListAnimationContext, useHeaderListScroll, useSearchLayout } from './hooks';
export {
  type HeaderListSearch,
  EMPTY_SEARCH,
  headerListBannerHeightState,
  headerListState,
  headerListSearchState,
  headerListSearchLayoutDisplayed,
  headerListSearchSelector,
  headerListSearchActiveSelector,
  type HeaderListLayout,
  type HeaderListParams,
} from './state';
