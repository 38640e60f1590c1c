import { useEffect, useRef, type RefObject } from 'react';
import { type ListRef, scrollListToTop } from '@/components/List';
import type { Comment } from '@/services/records';
import { useJustWritten } from '../thread/useJustWritten';

/** Who has just written a comment is brought to it, from wherever the list was read. */
export function useOwnCommentInView(comments: readonly Comment[], list: RefObject<ListRef<Comment> | null>): void {
  const own = comments.filter(useJustWritten());
  const newest = own.sort((a, b) => b.created_at - a.created_at)[0];
  const key = newest?.id;
  const index = comments.findIndex((comment) => comment.id === key);

  const seen = useRef(key);
  useEffect(() => {
    if (!key || key === seen.current) return;
    seen.current = key;
    if (index === 0) void scrollListToTop(list.current);
    else void list.current?.scrollToIndex({ index, viewPosition: 0.3, animated: true });
  }, [key, index, list]);
}
