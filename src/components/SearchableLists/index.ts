export type { ListLook } from './look';
export { SearchableList } from './SearchableList';
export { SearchableLists } from './SearchableLists';
export { SearchResults, useSearchedName } from './SearchResults';
