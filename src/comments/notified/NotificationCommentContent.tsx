import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ButtonTitle, ButtonTitleSecondary } from '@/components/buttons';
import { useSight } from '@/core/hooks';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { keepTrying } from '@/core/waiting';
import { userDataService } from '@/services/serviceFetch';
import { answersTo } from '@/services/talk/ids';
import { documentsService } from '@/services/watched';
import { useTheme } from '@/theme';
import { BodyText } from '@/theme/texts';
import { CommentsListProvider } from '../sort/CommentsListProvider';
import type { CommentNotificationTarget } from '../feature';
import { CommentsReply } from '../screens/CommentsReply';
import type { CommentItemProps } from '../thread/commentProps';
import { useIsCommentShown } from '../thread/useCommentAuthor';
import { useCommentsDisabled } from '../thread/useCommentsDisabled';
import { loadComment } from './loadComment';

type Status = 'loading' | 'missing' | 'failed' | CommentItemProps;

/** A comment with the replies to it; or why there is none, and the way to what it was about. */
export function NotificationCommentContent({ target }: { target: CommentNotificationTarget }) {
  const { isCommentsDisabled } = useCommentsDisabled();
  const isSeen = useSight();
  const [attempt, setAttempt] = useState(0);
  const [status, setStatus] = useState<Status>('loading');

  useEffect(() => {
    if (isCommentsDisabled) return undefined;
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

  const retry = () => {
    setStatus('loading');
    setAttempt(attempt + 1);
  };
  if (isCommentsDisabled) return <Notice status="missing" content={target.content} />;
  if (typeof status === 'string') return <Notice status={status} content={target.content} onRetry={retry} />;
  return <Thread comment={status} content={target.content} />;
}

function Thread({ comment, content }: Pick<CommentNotificationTarget, 'content'> & { comment: CommentItemProps }) {
  // One that was hidden, or whose author was banned, is as good as gone.
  if (!useIsCommentShown(comment)) return <Notice status="missing" content={content} />;
  const { id, collectionReply, added_data, deep, parents, source } = comment;
  return (
    <CommentsListProvider>
      <CommentsReply
        {...{ collectionReply, deep, parents, source }}
        collection={collectionReply}
        commentProps={comment}
        fightTitle={content?.title || added_data.title || ''}
        idCollection={answersTo(id)}
      />
    </CommentsListProvider>
  );
}

type NoticeProps = Pick<CommentNotificationTarget, 'content'> & {
  status: Exclude<Status, object>;
  onRetry?: () => void;
};

function Notice({ status, content, onRetry }: NoticeProps) {
  const t = useTranslate();
  const { theme } = useTheme();
  const navigation = useAppNavigation();
  const openContent = () => {
    if (!content) return;
    const { type, id, title } = content;
    if (type === 'post') navigation.replace('News', { id, from: 'notifications' });
    else navigation.replace('Fight', { ...(/^\d+$/.test(id) ? { id: Number(id) } : { uuid: id }), title });
  };
  return (
    <View style={styles.column}>
      {status === 'loading' ? (
        <ActivityIndicator accessibilityLabel={t('comments.title')} color={theme.color} />
      ) : (
        <>
          <BodyText style={styles.text}>
            {t(status === 'failed' ? 'comments.linkLoadFailed' : 'comments.linkUnavailable')}
          </BodyText>
          {status === 'failed' ? <ButtonTitle title={t('common.retry')} onPress={onRetry} /> : null}
          {content ? (
            <ButtonTitleSecondary
              title={t(content.type === 'event' ? 'fight.title' : 'news.title')}
              onPress={openContent}
            />
          ) : null}
        </>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center', padding: 24, gap: 12 },
  text: { textAlign: 'center' },
});
