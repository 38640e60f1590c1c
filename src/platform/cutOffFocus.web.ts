import { useEffect, useRef, type RefObject } from 'react';

/** Browsers scroll what takes the focus into sight, also where nobody could scroll back. */
export function useCutOffFocus(view: RefObject<unknown>, onFocus: () => void): void {
  const latest = useRef(onFocus);
  useEffect(() => {
    latest.current = onFocus;
  });
  useEffect(() => {
    const node = view.current as HTMLElement | null;
    if (!node) return undefined;
    const onScroll = () => {
      if (node.scrollTop === 0) return;
      node.scrollTop = 0;
      latest.current();
    };
    node.addEventListener('scroll', onScroll);
    return () => node.removeEventListener('scroll', onScroll);
  }, [view]);
}
