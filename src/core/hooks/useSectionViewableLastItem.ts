import { useCallback, useEffect, useState } from 'react';
import { useLatest } from './useLatest';
import { useStateRef } from './useStateRef';

type Section = { id: string; data: readonly unknown[] };
type Viewable = { index: number | null; section: { id: string } };

/** Whether the last item of the last section is on the screen. */
export function useSectionViewableLastItem({ sections }: { sections: readonly Section[] }) {
  const [lastElementVisible, setVisible] = useState(false);
  const latest = useLatest({ sections });
  const seen = useStateRef<{ items: readonly Viewable[] }>({ items: [] });

  const check = useCallback(() => {
    const last = latest.sections.at(-1);
    setVisible(seen.items.some(({ index, section }) => section.id === last?.id && index === last.data.length - 1));
  }, [latest, seen]);

  // Lists want the same function for ever.
  const onViewableItemsChanged = useCallback(
    ({ viewableItems }: { viewableItems: readonly Viewable[] }) => {
      seen.items = viewableItems;
      check();
    },
    [check, seen],
  );

  useEffect(check, [check, sections]);

  return { lastElementVisible, onViewableItemsChanged };
}
