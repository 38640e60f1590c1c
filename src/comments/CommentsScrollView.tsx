import { createContext, useContext, useRef, type ComponentRef, type ReactNode, type RefObject } from 'react';
import type { ScrollViewProps } from 'react-native';
import Animated from 'react-native-reanimated';
import { AdAbove } from '@/components/AdAbove';
import { InputFixedContainer, InputFixedHeight, useInputFixedScroll, useInputFixedShow } from '@/components/InputFixed';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { ShowPerformanceComponent } from '@/components/ShowPerformanceComponent';
import { useScrollBeginDrag } from '@/platform/scrollBeginDrag';
import type { CommentCollection } from '@/services/records';
import { CommentsInputFixedProvider } from './input/CommentsInputFixedProvider';

type ScrollView = ComponentRef<typeof Animated.ScrollView>;

type Props = Omit<ScrollViewProps, 'onScroll' | 'onScrollBeginDrag'> & {
  ref?: RefObject<ScrollView | null>;
  /** Of the screen's docked input. */
  name: string;
  /** Of the event or post; empty as long as it isn't known. */
  uuid: string;
  commentsCollection: CommentCollection;
  /** The placement of the ad above the page. */
  adUnitId: string;
};

const KEEP_PLACE = { minIndexForVisible: 0 };

/** Marks, in the content of the page, where the comments begin. */
const CommentsTopContext = createContext<ReactNode>(null);

export const CommentsTop = () => useContext(CommentsTopContext);

/** The scrolling page of an event or a post, below its ad, with the docked input for the comments on it. */
export function CommentsScrollView({ ref, name, uuid, commentsCollection, children, ...props }: Props) {
  return (
    <CommentsInputFixedProvider name={name} uuid={uuid} commentsCollection={commentsCollection}>
      <Page ref={ref} uuid={uuid} {...props}>
        {children}
      </Page>
    </CommentsInputFixedProvider>
  );
}

function Page({
  ref,
  uuid,
  adUnitId,
  children,
  keyboardDismissMode,
  ...props
}: Omit<Props, 'name' | 'commentsCollection'>) {
  const own = useRef<ScrollView>(null);
  const scroll = useInputFixedScroll<ScrollView>({ ref: ref ?? own });
  const drag = useScrollBeginDrag({ onScrollBeginDrag: scroll.onScrollBeginDrag, keyboardDismissMode });
  const { scrollRef, contentOffset, onScroll, onScrollOffset, ScrollTop, ScrollBottom } = scroll;
  const { InputFixedShow, InputFixedAreaBottom, InputFixedKeyboardHeight, ...markers } = useInputFixedShow();
  return (
    <>
      <AdAbove
        unitId={adUnitId}
        getOffset={() => contentOffset.current}
        scrollTo={(y) => scrollRef.current?.scrollTo({ y, animated: false })}
      />
      <ScrollTop />
      <Animated.ScrollView
        keyboardShouldPersistTaps="handled"
        scrollEventThrottle={16}
        // New comments come above what is read, and at its start an event's information moves down the page.
        maintainVisibleContentPosition={KEEP_PLACE}
        {...drag}
        {...props}
        ref={scrollRef}
        onScroll={onScroll}
      >
        <CommentsTopContext.Provider value={<InputFixedShow />}>{children}</CommentsTopContext.Provider>
        <InputFixedAreaBottom enabled>
          <SafeAreaBottomInset />
        </InputFixedAreaBottom>
        <InputFixedKeyboardHeight />
        <InputFixedHeight />
      </Animated.ScrollView>
      <ScrollBottom />
      <ShowPerformanceComponent key={uuid}>
        <InputFixedContainer {...markers} onScrollOffset={onScrollOffset} />
      </ShowPerformanceComponent>
    </>
  );
}
