export { HeaderList, type HeaderListProps } from './HeaderList';
export { HeaderListProvider } from './HeaderListProvider';
export { HeaderSectionList } from './HeaderSectionList';
export { SearchLayout } from './SearchLayout';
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
