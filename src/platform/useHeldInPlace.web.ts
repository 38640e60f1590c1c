import { useEffect, type RefObject } from 'react';

/** Nobody can scroll it by hand. The page itself takes that from its body. */
const isFixed = (element: Element) =>
  getComputedStyle(element === document.documentElement ? document.body : element).overflowY === 'hidden';

/** Browsers scroll what takes the focus into sight, also where nobody could scroll back. */
export function useHeldInPlace(view: RefObject<unknown>): void {
  useEffect(() => {
    const onScroll = (event: Event) => {
      const target = event.target === document ? document.documentElement : event.target;
      const isAround = target instanceof Element && target.contains(view.current as Node | null);
      if (isAround && target.scrollTop !== 0 && isFixed(target)) target.scrollTop = 0;
    };
    document.addEventListener('scroll', onScroll, true);
    return () => document.removeEventListener('scroll', onScroll, true);
  }, [view]);
}
