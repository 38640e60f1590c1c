/*
 * Loads the comment of a notification and shows it as a thread with its replies, or a notice while
 * there is none. The effect hands the loading to `keepTrying`, and each outcome lands in `status`,
 * which alone decides what is drawn. When comments are disabled, nothing is loaded at all.
 */
import { useEffect, useState } from 'react';
import { useSight } from '@/core/hooks';
import { keepTrying } from '@/core/waiting';
import { userDataService } from '@/services/serviceFetch';
import { answersTo } from '@/services/talk/ids';
import { documentsService } from '@/services/watched';
import { CommentsListProvider } from '../sort/CommentsListProvider';
import type { CommentNotificationTarget } from '../feature';
import { CommentsReply } from '../screens/CommentsReply';
import type { CommentItemProps } from '../thread/commentProps';
import { useCommentsDisabled } from '../thread/useCommentsDisabled';
import { CommentNotice } from './CommentNotice';
import { loadComment } from './loadComment';

/**
 * A string is a state for the notice, an object is the loaded comment; the render tells them apart
 * by `typeof`.
 */
type Status = 'loading' | 'missing' | 'failed' | CommentItemProps;

/** A comment with the replies to it; or why there is none, and the way to what it was about. */
export function NotificationCommentContent({ target }: { target: CommentNotificationTarget }) {
  const { isCommentsDisabled } = useCommentsDisabled();
  const isSeen = useSight();
  const [attempt, setAttempt] = useState(0);
  const [status, setStatus] = useState<Status>('loading');

  useEffect(() => {
    if (isCommentsDisabled) return undefined;
    // Belongs to one run of the effect: an answer that arrives after the cleanup must not
    // overwrite the state of a newer run.
    let isOver = false;
    const settle = (next: Status) => {
      if (!isOver) setStatus(next);
    };
    const stopTrying = keepTrying(
      target.document ? documentsService : userDataService,
      async () => {
        try {
          settle((await loadComment(target)) ?? 'missing');
        } catch (error) {
          // The notice is shown first, then the error is thrown on, because `keepTrying` would
          // otherwise take the attempt for a success.
          settle('failed');
          throw error;
        }
      },
      isSeen,
    );
    return () => {
      isOver = true;
      stopTrying();
    };
  }, [isCommentsDisabled, attempt, target, isSeen]);

  // The new `attempt` is a dependency of the effect, so the old run is stopped and another one
  // starts.
  const retry = () => {
    setStatus('loading');
    setAttempt(attempt + 1);
  };
  if (isCommentsDisabled) return <CommentNotice status="missing" content={target.content} />;
  if (typeof status === 'string') return <CommentNotice status={status} content={target.content} onRetry={retry} />;
  return <Thread comment={status} content={target.content} />;
}

/**
 * The comment becomes the head of a list of its own: `answersTo(id)` names the collection of its
 * replies, so those are what the list holds.
 */
function Thread({ comment, content }: Pick<CommentNotificationTarget, 'content'> & { comment: CommentItemProps }) {
  const { id, collectionReply, added_data, deep, parents, source } = comment;
  return (
    <CommentsListProvider>
      <CommentsReply
        {...{ collectionReply, deep, parents, source, content }}
        collection={collectionReply}
        commentProps={comment}
        fightTitle={content?.title || added_data.title || ''}
        idCollection={answersTo(id)}
      />
    </CommentsListProvider>
  );
}
