import { useAtomValue } from 'jotai';
import { useCallback, useContext, useState } from 'react';
import { InputFixedContext } from '@/components/InputFixed';
import { inputFixedState } from '@/components/InputFixed/state';
import { serviceNow } from '@/core/serviceTime';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import type { Comment, CommentCollection } from '@/services/records';
import { answersBelow } from '@/services/talk/comments';
import { getReplyInputId } from '../input/inputIds';
import { liveCommentsOf } from './liveComments';

/** Tells the comments that the user has written since this view was opened: who writes one wants to see it. */
export function useJustWritten(): (comment: Comment) => boolean {
  const userId = useAtomValue(userAuthDocIdSelect);
  const [openedAt] = useState(() => serviceNow());
  return useCallback(({ uid, created_at }) => uid === userId && created_at >= openedAt, [userId, openedAt]);
}

/** The same, with those that the user answers or has just answered: `collection` has the answers. */
export function useOwnPart(collection: CommentCollection): (comment: Comment) => boolean {
  const isJustWritten = useJustWritten();
  const { identifier } = useContext(InputFixedContext);
  return useCallback(
    (comment) => {
      const answers = answersBelow(comment, collection);
      return (
        isJustWritten(comment) ||
        store.get(inputFixedState(identifier)).id === getReplyInputId(answers) ||
        liveCommentsOf(answers).some(({ state }) => store.get(state).items.some(isJustWritten))
      );
    },
    [isJustWritten, identifier, collection],
  );
}
