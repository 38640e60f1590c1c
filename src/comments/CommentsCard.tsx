import { useContext, useRef, type ComponentProps, type ComponentRef } from 'react';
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
import { CommentsSliceList } from './thread/CommentWithReply';
import { useFirstComments } from './thread/useFirstComments';
import { useHeldWhileCovered } from './thread/useHeldWhileCovered';
import { useComments } from './thread/useComments';
import { useCommentsDisabled } from './thread/useCommentsDisabled';

/** The `parents` of comments on an event or a post itself. */
export const COMMENTS_PARENTS: string[] = [];

type Props = ComponentProps<typeof Card> &
  CommentsTarget &
  Pick<CommentList, 'collectionReply'> & {
    title: string;
    source: string;
    sliceComments?: number;
  };

/** The first comments on an event or a post, and where one writes another. */
export function CommentsCard(props: Props) {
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
  style,
  ...cardProps
}: Props) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const sort = useContext(CommentsListContext);
  const sight = useRef<ComponentRef<typeof View>>(null);
  const isInputOpen = useIsInputFixedOpen();
  const target = { idCollection, collection, parents, source };
  const { comments: listed, loading, ...list } = useComments({ ...target, sliceComments: sliceComments + 1, sight });
  const comments = useHeldWhileCovered(listed);
  const { first, isMore } = useFirstComments({ ...list, comments }, sliceComments);

  const readAll = () => pushScreen('Comments', { ...target, collectionReply, title, deep: 0 });
  return (
    <View ref={sight} collapsable={false}>
      <SectionTitle id="comments_header" title={t('comments.title')}>
        <CommentsSortPicker
          value={sort.commentsSortType}
          onChange={sort.setCommentsSortType}
          isEmpty={comments.length === 0}
        />
      </SectionTitle>
      <Card {...testBox('comments')} {...cardProps} style={[styles.card, style]}>
        <CommentsSliceList
          comments={first}
          {...{ collection, collectionReply, idCollection }}
          fightTitle={title}
          deep={0}
          localDeep={0}
        />
        {isMore ? <CommentsShowMore onShowMore={readAll} /> : null}
        {/* It would move away from under a finger when the comments come. */}
        {loading && comments.length === 0 ? null : (
          <View style={isInputOpen && styles.replaced}>
            <CommentInput {...target} title={title} />
          </View>
        )}
      </Card>
    </View>
  );
}

const themeStyles = createThemeStyles(({ space }) =>
  StyleSheet.create({
    card: { gap: space.xl },
    /** The dock stands in for it; its place stays, so that nothing below moves. */
    replaced: { opacity: 0 },
  }),
);
