import { useEffect, type RefObject } from 'react';

/** Browsers scroll what takes the focus into sight, also where nobody could scroll back. */
export function useHeldInPlace(view: RefObject<unknown>): void {
  useEffect(() => {
    const onScroll = ({ target }: Event) => {
      const isAround = target instanceof Element && target.contains(view.current as Node | null);
      if (isAround && target.scrollTop !== 0 && getComputedStyle(target).overflowY === 'hidden') target.scrollTop = 0;
    };
    document.addEventListener('scroll', onScroll, true);
    return () => document.removeEventListener('scroll', onScroll, true);
  }, [view]);
}
