/*
 * Gives a results list the scroll offset kept under its typeSearch, the flag that tells whether
 * the panel has arrived, and the processing value that useProcessingRefresh derives from that
 * offset and loading.
 */
import { useAtomValue } from 'jotai';
import { useProcessingRefresh } from '../processing/useProcessingRefresh';
import { useHeaderListAnimationContext } from './context';
import { headerListSearchLayoutDisplayed, headerListState } from './state';

/** For a list of search results inside the results panel. */
export function useSearchLayout({ typeSearch, loading }: { typeSearch: string; loading: boolean }) {
  const { id, listStateParams, getContentOffsetY } = useHeaderListAnimationContext();
  const { searchHeight } = useAtomValue(headerListState(listStateParams));
  const searchLayoutDisplayed = useAtomValue(headerListSearchLayoutDisplayed(id));
  const contentOffsetY = getContentOffsetY(typeSearch);
  // The range ends at 0 and starts one search area higher, at -64 when the bar is shown.
  const { processing } = useProcessingRefresh({
    loading,
    contentOffsetY,
    processingTop: -searchHeight,
    processingBottom: 0,
    offset: 0,
  });
  return { contentOffsetY, searchLayoutDisplayed, processing };
}
