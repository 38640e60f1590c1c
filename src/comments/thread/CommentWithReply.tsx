import { useAtomValue } from 'jotai';
import { memo, useRef, useState, type ComponentRef, type RefObject } from 'react';
import { StyleSheet, View } from 'react-native';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useLatest } from '@/core/hooks';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { useLikes } from '@/likes/LikesProvider';
import type { Comment } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { pushScreen } from '../screens/pushScreen';
import { commentKey } from '../list/commentKey';
import { useComments } from '../list/useComments';
import { CommentItem } from './CommentItem';
import type { CommentItemProps, CommentList } from './commentProps';
import { CommentsShowMore } from './CommentsShowMore';
import { useCommentAuthor } from './useCommentAuthor';
import { useHeldWhileCovered } from './useHeldWhileCovered';

const SHOWN_REPLIES = 3;

/** A comment and the first replies to it. */
export const CommentWithReply = memo(function CommentWithReply(props: CommentItemProps) {
  const isReply = useAdminKeySelector('isShowCommentsReply');
  const ref = useRef<ComponentRef<typeof View>>(null);
  return (
    <View ref={ref} collapsable={false}>
      <CommentItem {...props} />
      {isReply ? <Replies {...props} sight={ref} /> : null}
    </View>
  );
});

function Replies({ sight, ...comment }: CommentItemProps & { sight: RefObject<unknown> }) {
  const { id, documentId, collectionReply, parents, source } = comment;
  const deep = comment.deep + 1;
  const localDeep = comment.localDeep + 1;
  const styles = useThemeStyles(themeStyles);
  const { name } = useCommentAuthor(comment);
  const latest = useLatest(comment);
  // Talks among a few are long, and of interest to few.
  const [isCollapsed, setIsCollapsed] = useState(localDeep > 1);
  const list = { collection: collectionReply, idCollection: id, documentCollection: documentId };
  const data = useComments({ ...list, parents, source, compact: true, sliceComments: SHOWN_REPLIES, sight });
  const comments = useHeldWhileCovered(data.comments);
  // Who has just answered wants to see it, however many did before.
  const userId = useAtomValue(userAuthDocIdSelect);
  const [openedAt] = useState(Date.now);
  const shown = comments.filter(
    ({ uid, created_at }, index) => index < SHOWN_REPLIES || (uid === userId && created_at >= openedAt),
  );
  useLikes({ collection: collectionReply, id, active: comments.length > 0 });
  if (comments.length === 0) return null;

  const openThread = () =>
    pushScreen('CommentsReply', {
      ...list,
      collectionReply,
      fightTitle: latest.fightTitle,
      commentProps: { ...latest },
      deep: comment.deep,
      parents,
      source,
    });
  const isMore = comments.length > shown.length || data.hasMore;
  return (
    <View style={styles.replies}>
      <View style={styles.line} />
      {isCollapsed ? (
        <CommentsShowMore onShowMore={() => setIsCollapsed(false)} />
      ) : (
        <>
          <CommentsSliceList comments={shown} {...list} {...{ collectionReply, deep, localDeep }} fightTitle={name} />
          {isMore ? <CommentsShowMore onShowMore={openThread} /> : null}
        </>
      )}
    </View>
  );
}

/** Comments one below the other, for as many as fit on a page. */
export function CommentsSliceList({ comments, ...list }: CommentList & { comments: readonly Comment[] }) {
  return comments.map((comment) => <CommentWithReply key={commentKey(comment)} {...comment} {...list} />);
}

const themeStyles = createThemeStyles(({ comment, space }) =>
  StyleSheet.create({
    replies: { paddingLeft: space.xxxl, paddingTop: space.md, gap: space.lg },
    line: {
      position: 'absolute',
      left: 14,
      top: space.md,
      bottom: 0,
      width: 1,
      backgroundColor: comment.commentsLine,
    },
  }),
);
