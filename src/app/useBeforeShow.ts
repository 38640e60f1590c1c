/*
 * Keeps isSyncShow false until the theme is in sync, then raises the shared count and turns it
 * true in one effect.
 */
import { useSetAtom } from 'jotai';
import { useEffect, useRef, useState } from 'react';
import { countEntryState } from '@/core/shared/appAtoms';
import { useTheme } from '@/theme';

/** Counts this launch, once the stored theme has been adopted. */
export function useBeforeShow(): { isSyncShow: boolean } {
  const { isSyncTheme } = useTheme();
  const setCount = useSetAtom(countEntryState);
  const [isSyncShow, setSyncShow] = useState(false);
  const isCounted = useRef(false);

  useEffect(() => {
    // The ref holds it to one count per mount, even if isSyncTheme changes again.
    if (!isSyncTheme || isCounted.current) return;
    isCounted.current = true;
    setCount((count) => count + 1);
    setSyncShow(true);
  }, [isSyncTheme, setCount]);

  return { isSyncShow };
}
