/*
 * Remembers where the last item was when it was seen, and compares that with where it is now. When
 * the sections grow, the two differ and the answer turns false before the list reports again.
 */
import { useCallback, useState } from 'react';
import { useLatest } from './useLatest';

type Section = { id: string; data: readonly unknown[] };
type Viewable = { index: number | null; section: { id: string } };

/**
 * A last section `b` with three items gives "b 2"; an empty one gives "b -1", which no item
 * matches.
 */
function placeOfLast(sections: readonly Section[]): string | undefined {
  const last = sections.at(-1);
  return last && `${last.id} ${last.data.length - 1}`;
}

/** Whether the last item of the last section is on the screen. */
export function useSectionViewableLastItem({ sections }: { sections: readonly Section[] }) {
  const [reached, setReached] = useState<string>();
  const latest = useLatest({ sections });

  // Lists want the same function for ever.
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: readonly Viewable[] }) => {
      const last = placeOfLast(latest.sections);
      setReached(viewableItems.some(({ index, section }) => `${section.id} ${index}` === last) ? last : undefined);
    },
    [latest],
  );

  return { lastElementVisible: reached !== undefined && reached === placeOfLast(sections), onViewableItemsChanged };
}
