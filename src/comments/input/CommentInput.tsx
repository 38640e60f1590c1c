import { useRef, type ComponentRef } from 'react';
import type { View } from 'react-native';
import { InputFixedPlaceholder } from '@/components/InputFixed';
import { useTranslate } from '@/core/shared/text';
import type { CommentsTarget } from '@/services/records';
import { useCommentsDisabled } from '../thread/useCommentsDisabled';
import { CommentsLock } from './CommentsLock';
import { getRootInputId, useInputFixedSendComment } from './useInputFixedSendComment';

type Props = CommentsTarget & { title: string; source: string };

/** Where a comment of the list itself is begun. */
export function CommentInput(props: Props) {
  const t = useTranslate();
  const ref = useRef<ComponentRef<typeof View>>(null);
  const { isCommentsLock } = useCommentsDisabled();
  const { onSetInputFixedId } = useInputFixedSendComment({ ...props, id: getRootInputId(props), comment: null, ref });
  if (isCommentsLock) return <CommentsLock />;
  return <InputFixedPlaceholder ref={ref} placeholder={t('comments.input.placeholder')} onPress={onSetInputFixedId} />;
}
