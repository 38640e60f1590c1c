import { useCallback, type RefObject } from 'react';
import { useInputFixedId, useInputFixedSend } from '@/components/InputFixed';
import { useLatest } from '@/core/hooks';
import { getCommentsPath } from '@/services/paths';
import type { CommentsTarget } from '@/services/records';
import { sendComment } from '../sending/sendComment';

/** Under this id a list itself takes what is typed, rather than one of its comments. */
export const getRootInputId = (list: Pick<CommentsTarget, 'collection' | 'idCollection'>): string =>
  `input${getCommentsPath(list)}`;

type Options = CommentsTarget & {
  /** The docked input's id for it. */
  id: string;
  title: string;
  /** What is answered. */
  comment: string | null;
  source: string;
  /** What stays in sight while it is answered. */
  ref: RefObject<unknown>;
};

/** Lets the docked input write into a list of comments. */
export function useInputFixedSendComment({ id, title, comment, ref, ...place }: Options) {
  const latest = useLatest({ title, ...place });
  const onSend = useCallback((text: string) => sendComment({ ...latest, text }), [latest]);
  useInputFixedSend({ id, onSend });
  return useInputFixedId({ id, title, comment, ref });
}
