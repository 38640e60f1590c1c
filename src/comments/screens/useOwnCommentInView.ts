import { useAtom } from 'jotai';
import { useContext, useEffect, type RefObject } from 'react';
import { InputFixedContext, inputFixedSent } from '@/components/InputFixed';
import { type ListRef, scrollListToTop } from '@/components/List';
import type { Comment } from '@/services/records';

/** Who has just sent a comment from here is brought to it, from wherever the list was read. */
export function useOwnCommentInView(comments: readonly Comment[], list: RefObject<ListRef<Comment> | null>): void {
  const { identifier } = useContext(InputFixedContext);
  const [sent, setSent] = useAtom(inputFixedSent(identifier));
  const index = sent ? comments.findIndex(({ id }) => id === sent.key) : -1;
  useEffect(() => {
    if (index < 0) return;
    setSent(null);
    if (index === 0) void scrollListToTop(list.current);
    else void list.current?.scrollToIndex({ index, viewPosition: 0.3, animated: true });
  }, [index, setSent, list]);
}
