/*
 * Draws a comment with its newest replies below it, and each reply in the same way:
 * CommentWithReply, Replies and CommentsSliceList call one another in turn until a comment has no
 * replies to show. Each Replies reads a list of its own and decides whether it is collapsed and
 * whether a button leads on to the screen of the thread. The view of the outermost comment is
 * handed down through all levels as row.
 */
import { memo, useRef, type ComponentRef, type RefObject } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { useRowState } from '@/components/rowState';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useLatest } from '@/core/hooks';
import type { Comment } from '@/services/records';
import { commentKey } from '@/services/talk/comments';
import { answersTo } from '@/services/talk/ids';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { pushScreen } from '../screens/pushScreen';
import { isOnScreen, useComments } from './useComments';
import { CommentItem } from './CommentItem';
import type { CommentItemProps, CommentList } from './commentProps';
import { CommentsShowMore } from './CommentsShowMore';
import { useCommentAuthor } from './useCommentAuthor';
import { useFirstComments } from './useFirstComments';
import { useHeldWhileCovered } from './useHeldWhileCovered';
import { useJustWritten, useOwnPart } from './useOwnPart';

const SHOWN_REPLIES = 3;

type Row = RefObject<ComponentRef<typeof View> | null>;

type CommentWithReplyProps = CommentItemProps & {
  style?: StyleProp<ViewStyle>;
  /** Of the comment that all this answers. */
  row?: Row;
};

/** A comment and the newest replies to it. */
export const CommentWithReply = memo(function CommentWithReply({ style, row, ...props }: CommentWithReplyProps) {
  const isReply = useAdminKeySelector('isShowCommentsReply');
  // Serves as sight for the replies, and as row where none came from above. Without
  // collapsable={false} Android may flatten the view away, and there would be nothing to measure.
  const ref = useRef<ComponentRef<typeof View>>(null);
  return (
    <View ref={ref} collapsable={false} style={style}>
      <CommentItem {...props} />
      {isReply ? <Replies {...props} sight={ref} row={row ?? ref} /> : null}
    </View>
  );
});

function Replies({ sight, row, ...comment }: CommentItemProps & { sight: Row; row: Row }) {
  const { id, collectionReply, parents, source } = comment;
  const deep = comment.deep + 1;
  // Below a comment with localDeep 0 the replies get 1 and start open; below one with 1 they get 2
  // and start collapsed.
  const localDeep = comment.localDeep + 1;
  const styles = useThemeStyles(themeStyles);
  const { name } = useCommentAuthor(comment);
  const latest = useLatest(comment);
  // Talks among a few are long, and of interest to few.
  const [isCollapsed, setIsCollapsed] = useRowState(`replies ${commentKey(comment)}`, localDeep > 1);
  const list = { collection: collectionReply, idCollection: answersTo(id) };
  // Four replies are asked for where three are shown, so that a fourth can tell that there are
  // more.
  const data = useComments({
    ...list,
    parents,
    source,
    compact: true,
    answeredAt: comment.created_at,
    sliceComments: SHOWN_REPLIES + 1,
    sight,
  });
  const comments = useHeldWhileCovered(data.comments);
  const isJustWritten = useJustWritten();
  // A reply that was just written opens the list without changing the stored state, so its writer
  // sees it even in a collapsed talk.
  const isClosed = isCollapsed && !comments.some(isJustWritten);
  const { first, isMore } = useFirstComments({ ...data, comments }, SHOWN_REPLIES, {
    // Phones hold the whole row by its top: what goes from it moves the rest.
    isInSight: async () => !isClosed && isOnScreen(row),
    findNeeded: useOwnPart(),
  });
  // This return has to stay below the hooks, which must run in the same order on each render.
  if (first.length === 0) return null;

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
  // The two buttons look alike but differ: the one in a collapsed list opens the replies in place,
  // the one after the replies pushes a screen.
  return (
    <View style={styles.replies}>
      <View style={styles.line} />
      {isClosed ? (
        <CommentsShowMore onShowMore={() => setIsCollapsed(false)} />
      ) : (
        <>
          {/* They read like a conversation. */}
          <CommentsSliceList
            comments={first.toReversed()}
            {...list}
            {...{ collectionReply, deep, localDeep, row }}
            fightTitle={name}
          />
          {isMore ? <CommentsShowMore onShowMore={openThread} /> : null}
        </>
      )}
    </View>
  );
}

/** Comments one below the other, for as many as fit on a page. */
function CommentsSliceList({ comments, ...list }: CommentList & { comments: readonly Comment[]; row: Row }) {
  // The props of the list come last and win over those of the comment, so depth, title and
  // collections are those of the list.
  return comments.map((comment) => <CommentWithReply key={comment.id} {...comment} {...list} />);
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
