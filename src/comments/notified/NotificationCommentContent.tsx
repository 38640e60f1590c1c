import { useEffect, useState } from 'react';
import { ActivityIndicator, StyleSheet, View } from 'react-native';
import { ButtonTitle, ButtonTitleSecondary } from '@/components/buttons';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { useTheme } from '@/theme';
import { BodyText } from '@/theme/texts';
import { CommentsListProvider } from '../sort/CommentsListProvider';
import type { CommentNotificationTarget } from '../feature';
import { commentVisible } from '../list/order';
import { CommentsReply } from '../screens/CommentsReply';
import type { CommentItemProps } from '../thread/commentProps';
import { useCommentsDisabled } from '../list/useCommentsDisabled';
import { loadComment } from './loadComment';

type Status = 'loading' | 'missing' | 'failed' | CommentItemProps;

/** A comment with the replies to it; or why there is none, and the way to what it was about. */
export function NotificationCommentContent({ target }: { target: CommentNotificationTarget }) {
  const { isCommentsDisabled } = useCommentsDisabled();
  const isAdmin = useAdminKeySelector('isAdmin');
  const [attempt, setAttempt] = useState(0);
  const [status, setStatus] = useState<Status>('loading');

  useEffect(() => {
    if (isCommentsDisabled) return undefined;
    let isOver = false;
    const settle = (next: Status) => {
      if (!isOver) setStatus(next);
    };
    loadComment(target).then(
      (comment) => settle(comment ?? 'missing'),
      () => settle('failed'),
    );
    return () => {
      isOver = true;
    };
  }, [isCommentsDisabled, attempt, target]);

  // A hidden comment is as good as gone.
  if (!isCommentsDisabled && typeof status === 'object' && commentVisible(status, isAdmin)) {
    const { id, documentId, collectionReply, added_data, deep, parents, source } = status;
    return (
      <CommentsListProvider>
        <CommentsReply
          {...{ collectionReply, deep, parents, source }}
          collection={collectionReply}
          commentProps={status}
          fightTitle={target.content?.title || added_data.title || ''}
          idCollection={id}
          documentCollection={documentId}
        />
      </CommentsListProvider>
    );
  }
  const retry = () => {
    setStatus('loading');
    setAttempt(attempt + 1);
  };
  return (
    <Notice
      status={isCommentsDisabled || typeof status === 'object' ? 'missing' : status}
      content={target.content}
      onRetry={retry}
    />
  );
}

type NoticeProps = Pick<CommentNotificationTarget, 'content'> & {
  status: Exclude<Status, object>;
  onRetry: () => void;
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
