/*
 * Registers the list with the docked input and shows a placeholder; a press on it makes the docked
 * input write into this list. What is sent goes to `sendComment` together with the list's own
 * fields. Where comments are locked, the lock stands in its place.
 */
import { useRef, type ComponentRef } from 'react';
import type { View } from 'react-native';
import { InputFixedPlaceholder, useInputFixedId } from '@/components/InputFixed';
import { useTranslate } from '@/core/shared/text';
import type { CommentsTarget } from '@/services/records';
import { sendComment } from '../sending/sendComment';
import { useCommentsDisabled } from '../thread/useCommentsDisabled';
import { CommentsLock } from './CommentsLock';
import { getRootInputId } from './inputIds';

type Props = CommentsTarget & { title: string; source: string };

/** Where a comment of the list itself is begun. */
export function CommentInput(list: Props) {
  const t = useTranslate();
  const ref = useRef<ComponentRef<typeof View>>(null);
  const { isCommentsLock } = useCommentsDisabled();
  const { onSetInputFixedId } = useInputFixedId({
    id: getRootInputId(list),
    title: list.title,
    onSend: (text) => sendComment({ ...list, text }),
    ref,
  });
  // Has to come after the hooks, which React needs in the same order in each render.
  if (isCommentsLock) return <CommentsLock />;
  return <InputFixedPlaceholder ref={ref} placeholder={t('comments.input.placeholder')} onPress={onSetInputFixedId} />;
}
