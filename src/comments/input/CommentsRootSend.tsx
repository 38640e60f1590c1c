import { useRef } from 'react';
import { COMMENTS_PARENTS } from '../CommentsCard';
import { getRootInputId, useInputFixedSendComment } from './useInputFixedSendComment';

/** Takes what is written on a post itself, where no input stands in the list. */
export function CommentsRootSend({ uuid, title }: { uuid: string; title: string }) {
  const ref = useRef(null);
  const list = { collection: 'newsComments', idCollection: uuid, parents: COMMENTS_PARENTS } as const;
  useInputFixedSendComment({
    ...list,
    id: getRootInputId(list),
    title,
    comment: null,
    source: 'news',
    ref,
  });
  return null;
}
