import { useAtom, useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { isSame } from '@/core/utils';
import { shopCategoryOptionsState, shopExcludedCategoriesState } from '../state';

/** The category that the shop was opened with, until the user takes another. */
export function useSelectedCategory(param = '') {
  const asked = param.trim() || undefined;
  const [{ from, category }, setState] = useState({ from: asked, category: asked });
  if (from !== asked) setState({ from: asked, category: asked });
  const select = (next?: string) => setState({ from: asked, category: next });
  return [from === asked ? category : asked, select] as const;
}

/** The categories to choose from. While a list loads, those of the one before stay. */
export function useOfferedCategories(loaded: string[] | undefined, selected: string | undefined): string[] {
  const [options, setOptions] = useAtom(shopCategoryOptionsState);
  const excluded = useAtomValue(shopExcludedCategoriesState);
  useEffect(() => {
    if (loaded) setOptions((known) => (isSame(known, loaded) ? known : loaded));
  }, [loaded, setOptions]);
  return (loaded ?? options).filter((name) => name === selected || !excluded.includes(name));
}
