/*
 * Shows the first few comments under a header with a sort picker, then a closing card with the way
 * to all of them and the input. The list runs from useComments through useHeldWhileCovered to
 * useFirstComments, which picks the rows to show. Refs to the header, the rows and the closing
 * card let these hooks find out what is on screen.
 */
import { useContext, useRef, type ComponentRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { useIsInputFixedOpen } from '@/components/InputFixed';
import { SectionTitle } from '@/components/titles';
import { useTranslate } from '@/core/shared/text';
import type { CommentsTarget } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { CommentsListContext } from './sort/CommentsListContext';
import { CommentInput } from './input/CommentInput';
import { pushScreen } from './screens/pushScreen';
import { CommentsSortPicker } from './sort/CommentsSortPicker';
import type { CommentList } from './thread/commentProps';
import { CommentsShowMore } from './thread/CommentsShowMore';
import { CommentWithReply } from './thread/CommentWithReply';
import { useFirstComments } from './thread/useFirstComments';
import { useHeldWhileCovered } from './thread/useHeldWhileCovered';
import { isOnScreen, useComments } from './thread/useComments';
import { useCommentsDisabled } from './thread/useCommentsDisabled';
import { useOwnPart } from './thread/useOwnPart';

/** The `parents` of comments on an event or a post itself. */
export const COMMENTS_PARENTS: string[] = [];

type Props = CommentsTarget &
  Pick<CommentList, 'collectionReply'> & {
    title: string;
    source: string;
    /**
     * How many are to be shown; one more is asked for.
     */
    sliceComments?: number;
    /** They are the last on their screen. */
    cardBottom: boolean;
  };

/**
 * The first comments on an event or a post, and where one writes another. Each of them lies directly in the page: phones
 * hold in place what lies there.
 */
export function CommentsCard(props: Props) {
  // The check stands outside Comments, so that none of its hooks run, and nothing is loaded, while
  // comments are disabled.
  return useCommentsDisabled().isCommentsDisabled ? null : <Comments {...props} />;
}

function Comments({
  idCollection,
  collection,
  collectionReply,
  title,
  parents,
  source,
  sliceComments = 3,
  cardBottom,
}: Props) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const sort = useContext(CommentsListContext);
  // These two mark the ends of the list, because the box around the rows has `display: 'contents'`
  // and can't be measured. Both views are `collapsable={false}`: Android could otherwise flatten
  // them away and leave nothing to measure.
  const top = useRef<ComponentRef<typeof View>>(null);
  const bottom = useRef<ComponentRef<typeof View>>(null);
  const isInputOpen = useIsInputFixedOpen();
  const target = { idCollection, collection, parents, source };
  // With the default of 3, four are asked for while useFirstComments is told 3, so the list can
  // hold one beyond those shown.
  const {
    comments: listed,
    loading,
    ...list
  } = useComments({
    ...target,
    sliceComments: sliceComments + 1,
    sight: top,
    sightEnd: bottom,
  });
  // From here on the held list counts, also for the picker and for whether the input appears;
  // `listed` must not be mixed in.
  const comments = useHeldWhileCovered(listed);
  // The mounted rows by comment id. It lies in a ref because changes to it need no render;
  // isInSight looks a row up when it is called, and finds none for a comment that isn't shown.
  const rows = useRef(new Map<string, ComponentRef<typeof View>>());
  const { first, isMore } = useFirstComments({ ...list, comments }, sliceComments, {
    isInSight: (id) => isOnScreen({ current: rows.current.get(id) }),
    findNeeded: useOwnPart(),
  });

  const readAll = () => pushScreen('Comments', { ...target, collectionReply, title, deep: 0 });
  // Spread after the comment's own fields in each row, so these values win where names coincide.
  const place = { collection, collectionReply, idCollection, fightTitle: title, deep: 0, localDeep: 0 };
  return (
    <>
      <View ref={top} collapsable={false} style={first.length > 0 && styles.title}>
        <SectionTitle id="comments_header" title={t('comments.title')}>
          <CommentsSortPicker
            value={sort.commentsSortType}
            onChange={sort.setCommentsSortType}
            isEmpty={comments.length === 0}
          />
        </SectionTitle>
      </View>
      <View {...testBox('comments')} style={styles.comments}>
        {first.map((comment, index) => (
          <Card
            key={comment.id}
            ref={(row: ComponentRef<typeof View>) => {
              // The ref function is new on each render, so React runs the old cleanup and then
              // sets the row again. In that order the entry survives; a row that unmounts only
              // gets the cleanup and leaves the map.
              rows.current.set(comment.id, row);
              return () => void rows.current.delete(comment.id);
            }}
            part={index === 0 ? 'first' : 'middle'}
          >
            <CommentWithReply {...comment} {...place} />
          </Card>
        ))}
        <Card
          ref={bottom}
          collapsable={false}
          part={first.length ? 'last' : undefined}
          cardBottom={cardBottom}
          style={styles.end}
        >
          {isMore ? <CommentsShowMore onShowMore={readAll} /> : null}
          {/* It would move away from under a finger when the comments come. */}
          {loading && comments.length === 0 ? null : (
            <View style={isInputOpen && styles.replaced}>
              <CommentInput {...target} title={title} />
            </View>
          )}
        </Card>
      </View>
    </>
  );
}

const themeStyles = createThemeStyles(({ space }) =>
  StyleSheet.create({
    title: { paddingBottom: space.md },
    /** No box of its own: what it holds lies in the page. */
    comments: { display: 'contents' },
    end: { gap: space.xl },
    /** The dock stands in for it; its place stays, so that nothing below moves. */
    replaced: { opacity: 0 },
  }),
);
