/*
 * Fills the bottom sheet with the comments on a post: a heading with the sort picker, the list
 * and, docked at the end, either the input or `CommentsLock`. `CommentsSheet` settles whether
 * comments are off and sets up the providers; `Content` reads the chosen order and so must stay
 * inside them, and inside the sheet whose position it follows. While the sheet isn't fully open,
 * the end of its content lies below the window. One shared value, `hanging`, measures that part,
 * lifts what is docked there and lengthens the space after the last comment.
 */
import { useBottomSheet } from '@gorhom/bottom-sheet';
import { useAtomValue, type Atom } from 'jotai';
import { useContext, useEffect, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import Animated, { useAnimatedStyle, useDerivedValue, type SharedValue } from 'react-native-reanimated';
import { EmptyScorecardsList } from '@/components/blocks';
import { InputFixedContainer, useInputFixedScroll, useKeyboardRise } from '@/components/InputFixed';
import type { ListRef } from '@/components/List';
import { SheetHost } from '@/components/screens/SheetHost';
import { SectionTitle } from '@/components/titles';
import { safeAreaState } from '@/core/shared/layout';
import { useTranslate } from '@/core/shared/text';
import type { Comment } from '@/services/records';
import { keepFocusAbove } from '@/platform/keepFocusAbove';
import { offerFocus } from '@/platform/spokenFocus';
import type { TextElement } from '@/platform/Text';
import { createThemeStyles, Styles, useThemeStyles } from '@/theme';
import { CommentsListContext } from '../sort/CommentsListContext';
import { CommentsListProvider } from '../sort/CommentsListProvider';
import { COMMENTS_PARENTS } from '../CommentsCard';
import { CommentsInputFixedProvider } from '../input/CommentsInputFixedProvider';
import { CommentsLock } from '../input/CommentsLock';
import { CommentsFlatList } from '../screens/CommentsFlatList';
import { sendComment } from '../sending/sendComment';
import { CommentsSortPicker } from '../sort/CommentsSortPicker';
import { CommentsShowMore } from '../thread/CommentsShowMore';
import { useComments } from '../thread/useComments';
import { useCommentsDisabled } from '../thread/useCommentsDisabled';

/**
 * Both the first load and each press of the footer's button ask for this many.
 */
const PAGE = 50;
/** Phones find nothing that is still on its way. */
const ENTRANCE = 400;

type Props = {
  uuid: string;
  title: string;
  /** The height of the sheet when it is fully open. */
  highest: number;
  openState: Atom<boolean>;
  /** Somebody begins to write. */
  onWrite: () => void;
};

export function CommentsSheet({ openState, ...props }: Props) {
  // Read from an atom because the content is still drawn while the sheet slides out, after its
  // owner has unmounted and can pass no new props. `forceFocused` turns false at that moment.
  const isOpen = useAtomValue(openState);
  const { isCommentsDisabled } = useCommentsDisabled();
  const t = useTranslate();
  if (isCommentsDisabled) {
    return (
      <>
        <SectionTitle id="comments_header" title={t('comments.title')} />
        <EmptyScorecardsList text={t('comments.off')} />
      </>
    );
  }
  return (
    <SheetHost subject={props.uuid}>
      <CommentsInputFixedProvider
        name="Sheet"
        uuid={props.uuid}
        commentsCollection="newsComments"
        forceFocused={isOpen}
      >
        <CommentsListProvider>
          <Content {...props} />
        </CommentsListProvider>
      </CommentsInputFixedProvider>
    </SheetHost>
  );
}

function Content({ uuid, title, highest, onWrite }: Omit<Props, 'openState'>) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { isCommentsLock } = useCommentsDisabled();
  const sort = useContext(CommentsListContext);
  const { bottom } = useAtomValue(safeAreaState);
  const list = { collection: 'newsComments', idCollection: uuid } as const;
  // The list and `sendComment` share this target, so a comment sent from here goes to the place
  // that the list shows.
  const target = { ...list, parents: COMMENTS_PARENTS, source: 'news' };
  const data = useComments({ ...target, sliceComments: PAGE });
  const { scrollRef, ScrollTop, ScrollBottom, onScrollOffset, ...scroll } = useInputFixedScroll<ListRef<Comment>>();
  // Height of whatever is docked at the bottom, reported by the lock or by the input, whichever is
  // drawn. `End` keeps that much room free in the list.
  const [dockHeight, setDockHeight] = useState(0);
  const heading = useRef<TextElement>(null);
  // The timer is cleared so that a sheet closed within 400 ms doesn't move the focus to its
  // heading afterwards.
  useEffect(() => {
    const timer = setTimeout(() => offerFocus(heading.current), ENTRANCE);
    return () => clearTimeout(timer);
  }, []);

  // The content is as high as the open sheet, so its end hangs below the window while the sheet is lower.
  const { animatedPosition } = useBottomSheet();
  const { height } = useWindowDimensions();
  // In a window 800 high with `highest` 738, the fully open sheet has its top at 62. At a position
  // of 200 the content hangs 138 below the window; at 62 or less it hangs 0, never a negative
  // amount.
  const hanging = useDerivedValue(() => Math.max(0, animatedPosition.get() - (height - highest)));
  // Undoes the hanging for the lock, which sits at the content's bottom: hanging 138 moves it up
  // by 138 to the window's edge. The input is given `hanging` itself.
  const lifted = useAnimatedStyle(() => ({ transform: [{ translateY: -hanging.get() }] }));

  return (
    <>
      <SectionTitle ref={heading} id="comments_header" title={t('comments.title')}>
        <CommentsSortPicker
          value={sort.commentsSortType}
          onChange={sort.setCommentsSortType}
          isEmpty={data.comments.length === 0}
        />
      </SectionTitle>
      <ScrollTop />
      <View style={Styles.flex}>
        <CommentsFlatList
          ref={scrollRef}
          {...data}
          {...list}
          collectionReply="newsCommentsReply"
          fightTitle={title}
          deep={0}
          localDeep={0}
          isAsking
          onScroll={scroll.onScroll}
          onScrollBeginDrag={scroll.onScrollBeginDrag}
          ListFooterComponent={
            <>
              {data.hasMore ? (
                <CommentsShowMore containerStyle={styles.more} onShowMore={() => data.onNext(false, PAGE)} />
              ) : null}
              <End hanging={hanging} dockHeight={dockHeight} />
            </>
          }
        />
      </View>
      <ScrollBottom />
      {isCommentsLock ? (
        <Animated.View
          style={[styles.lock, { paddingBottom: Math.max(bottom, 8) }, lifted]}
          onLayout={({ nativeEvent }) => setDockHeight(Math.ceil(nativeEvent.layout.height))}
        >
          <CommentsLock />
        </Animated.View>
      ) : (
        <InputFixedContainer
          isModal
          onSendRoot={(text) => sendComment({ ...target, title, text })}
          sheetOffset={hanging}
          onScrollOffset={onScrollOffset}
          onDockHeight={setDockHeight}
          onFocus={onWrite}
        />
      )}
    </>
  );
}

/** Lets the last comment be scrolled clear of what lies over the end of the list. */
function End({ hanging, dockHeight }: { hanging: SharedValue<number>; dockHeight: number }) {
  const rise = useKeyboardRise();
  // With a dock of 60, a hanging of 138 and no keyboard the space is 198. It follows the sheet and
  // the keyboard without a render, whereas a new `dockHeight` comes with one.
  const style = useAnimatedStyle(() => ({ height: dockHeight + hanging.get() + rise.get() }));
  return <Animated.View style={style} onLayout={keepFocusAbove} />;
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    more: { marginTop: space.xl },
    lock: {
      position: 'absolute',
      left: 0,
      right: 0,
      bottom: 0,
      paddingHorizontal: space.xl,
      paddingTop: space.md,
      backgroundColor: background,
    },
  }),
);
