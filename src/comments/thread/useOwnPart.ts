import { useAtomValue } from 'jotai';
import { useCallback, useContext } from 'react';
import { InputFixedContext } from '@/components/InputFixed';
import { inputFixedState } from '@/components/InputFixed/state';
import { useRowState } from '@/components/rowState';
import { serviceNow } from '@/core/serviceTime';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import type { Comment } from '@/services/records';
import { isBelow } from '@/services/talk/comments';
import { getReplyInputId } from '../input/inputIds';
import { liveComments } from './liveComments';

/** Tells the comments that the user has written since this view was opened: who writes one wants to see it. */
export function useJustWritten(): (comment: Comment) => boolean {
  const userId = useAtomValue(userAuthDocIdSelect);
  // A row may leave the screen meanwhile, and come back.
  const [openedAt] = useRowState('opened at', serviceNow);
  return useCallback(({ uid, created_at }) => uid === userId && created_at >= openedAt, [userId, openedAt]);
}

/**
 * Finds the same, with those below which the user answers somebody, or has just done so. What it gives tells comments as
 * of now: there may be hundreds, and as many lists of answers.
 */
export function useOwnPart(): () => (comment: Comment) => boolean {
  const isJustWritten = useJustWritten();
  const { identifier } = useContext(InputFixedContext);
  return useCallback(() => {
    const findLists = () => {
      const { id } = store.get(inputFixedState(identifier));
      return liveComments
        .all()
        .filter(({ list, state }) => getReplyInputId(list) === id || store.get(state).items.some(isJustWritten));
    };
    let lists: ReturnType<typeof findLists> | undefined;
    return (comment) => isJustWritten(comment) || (lists ??= findLists()).some(({ list }) => isBelow(list, comment));
  }, [isJustWritten, identifier]);
}
