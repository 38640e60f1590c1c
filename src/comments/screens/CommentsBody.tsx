/*
 * Lays out a full screen of comments: heading with the sort picker, title, list, and an input
 * docked at the bottom. `CommentsBody` sets up the provider of the docked input, and `Content`
 * inside it loads the comments and ties their scrolling to that input. Two switches from
 * `useCommentsDisabled` matter: disabled comments leave nothing on the screen, while locked ones
 * can still be read but not written. The last element keeps the input above the keyboard.
 */
import { useAtomValue } from 'jotai';
import { useContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { useAnimatedStyle } from 'react-native-reanimated';
import { useCardWidth } from '@/components/Card';
import { InputFixedContainer, useInputFixedScroll, useKeyboardRise } from '@/components/InputFixed';
import type { ListRef } from '@/components/List';
import { SectionTitle } from '@/components/titles';
import { safeAreaState } from '@/core/shared/layout';
import type { Comment, CommentsTarget } from '@/services/records';
import { Styles } from '@/theme';
import { H3 } from '@/theme/texts';
import { CommentsListContext } from '../sort/CommentsListContext';
import { CommentsInputFixedProvider } from '../input/CommentsInputFixedProvider';
import { CommentsLock } from '../input/CommentsLock';
import { CommentsSortPicker } from '../sort/CommentsSortPicker';
import type { CommentList } from '../thread/commentProps';
import { useComments } from '../thread/useComments';
import { useCommentsDisabled } from '../thread/useCommentsDisabled';
import { CommentsFlatList } from './CommentsFlatList';

type Props = CommentsTarget &
  Pick<CommentList, 'collectionReply' | 'deep' | 'fightTitle'> & {
    /** Of the docked input. */
    name: string;
    source: string;
    inset?: number;
    header?: ReactNode;
    /**
     * Shown below the comments, but left out while they are locked.
     */
    footer?: ReactNode;
  };

/** A whole list of comments above its docked input. */
export function CommentsBody(props: Props) {
  const { name, collection, idCollection } = props;
  // Returns before the provider, so neither the list nor the input is mounted and no comments are
  // loaded.
  if (useCommentsDisabled().isCommentsDisabled) return null;
  return (
    <CommentsInputFixedProvider name={name} uuid={idCollection} commentsCollection={collection}>
      <Content {...props} />
    </CommentsInputFixedProvider>
  );
}

/**
 * What isn't named here stays in `list`, from which the next line takes the parts that say which
 * comments these are.
 */
function Content({ source, parents, fightTitle, inset, header, footer, ...list }: Props) {
  const { collection, collectionReply, idCollection, deep } = list;
  // The picker writes the chosen order into this context. `useComments` below isn't handed it, so
  // the order doesn't travel through the props of this component.
  const sort = useContext(CommentsListContext);
  const width = useCardWidth();
  const { isCommentsLock } = useCommentsDisabled();
  const data = useComments({ collection, idCollection, parents, source });
  // One scroll state serves three places: the list takes the ref and the handlers, `ScrollTop` and
  // `ScrollBottom` stand around it, and the input's container gets `onScrollOffset`. With a lock
  // there is no such container, and the list scrolls without it.
  const { scrollRef, ScrollTop, ScrollBottom, onScrollOffset, ...scroll } = useInputFixedScroll<ListRef<Comment>>({
    withoutInputHeight: true,
  });
  return (
    <>
      <SectionTitle id="comments_header" title="COMMENTS">
        <CommentsSortPicker
          value={sort.commentsSortType}
          onChange={sort.setCommentsSortType}
          isEmpty={data.comments.length === 0}
        />
      </SectionTitle>
      <H3 numberOfLines={1} style={[styles.title, { width }]}>
        {fightTitle}
      </H3>
      <ScrollTop />
      <View style={Styles.flex}>
        <CommentsFlatList
          ref={scrollRef}
          {...data}
          {...{ collection, collectionReply, idCollection, fightTitle, deep, inset }}
          localDeep={0}
          onScroll={scroll.onScroll}
          onScrollBeginDrag={scroll.onScrollBeginDrag}
          header={header ? <View style={styles.header}>{header}</View> : null}
          ListFooterComponent={footer && !isCommentsLock ? <View style={styles.footer}>{footer}</View> : null}
        />
      </View>
      <ScrollBottom />
      {isCommentsLock ? (
        <CommentsLock style={[styles.lock, { width }]} />
      ) : (
        <InputFixedContainer onScrollOffset={onScrollOffset} />
      )}
      <ScreenBottom />
    </>
  );
}

/** As high as the keyboard, or as what the system keeps free. */
function ScreenBottom() {
  const { bottom } = useAtomValue(safeAreaState);
  const rise = useKeyboardRise();
  // The larger of the two, not their sum, because the keyboard covers the safe area: with 34 kept
  // free, a rise of 300 gives 300, and a closed keyboard gives 34. Reading `rise` inside the
  // animated style lets the height follow the keyboard without a render.
  const style = useAnimatedStyle(() => ({ height: Math.max(rise.get(), bottom) }));
  return <Animated.View style={style} />;
}

const styles = StyleSheet.create({
  title: { alignSelf: 'center', paddingVertical: 8 },
  header: { paddingTop: 16 },
  footer: { paddingTop: 16 },
  lock: { alignSelf: 'center', paddingVertical: 8 },
});
