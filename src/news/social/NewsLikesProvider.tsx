/*
 * Ties the likes provider to a shared flag: the provider gets the flag as `active`, and components
 * that show posts raise it through the hook. Nothing here lowers it again, so it outlives the
 * component that raised it.
 */
import { useAtom, useAtomValue } from 'jotai';
import { useLayoutEffect, type PropsWithChildren } from 'react';
import { LikesProvider } from '@/likes/LikesProvider';
import { NEWS_LIKES_COLLECTION, NEWS_LIKES_ID } from './NewsLikeCount';
import { newsLikesActiveState } from '../state';

/** Keeps the likes of posts up to date, once somebody has seen posts. */
export function NewsLikesProvider({ children }: PropsWithChildren) {
  const active = useAtomValue(newsLikesActiveState);
  return (
    <LikesProvider collection={NEWS_LIKES_COLLECTION} id={NEWS_LIKES_ID} active={active}>
      {children}
    </LikesProvider>
  );
}

export function useNewsLikesActive(enable = true): void {
  const [isActive, setActive] = useAtom(newsLikesActiveState);
  useLayoutEffect(() => {
    // Once the flag is up, further callers set nothing.
    if (enable && !isActive) setActive(true);
  }, [enable, isActive, setActive]);
}
