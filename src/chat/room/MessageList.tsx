import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useAtomValue } from 'jotai';
import { type ReactElement, useCallback, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { type NativeScrollEvent, type NativeSyntheticEvent, StyleSheet, View } from 'react-native';
import { RowStateContext } from '@/components/rowState';
import { useScrollBeginDrag } from '@/platform/scrollBeginDrag';
import type { MessageSource } from '@/services/records';
import type { HowFar } from '@/services/talk/liveList/readers';
import { useLatest } from '@/core/hooks';
import { nextFrame, timeout } from '@/core/utils/timeout';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import type { ChatRoomId } from '../state';
import { ChatMessage } from './ChatMessage';
import { messageKey, type RoomMessage } from './roomMessages';
import { usePaced, useTurnedAt } from './usePaced';
import { usePlacing } from './usePlacing';
import { useReadPlace } from './useReadPlace';

/** A message that somebody was led to is looked for among so many older pages. */
const MOST_PAGES = 6;
const MOST_LOOKS = 20;
const LOOK_PAUSE = 50;

type MessageListProps = ChatRoomId & {
  /** Oldest first. */
  messages: RoomMessage[];
  /** The room has told what it holds. */
  isKnown: boolean;
  /** So many were sent from here. */
  sent: number;
  /** When the room stops taking messages. */
  hideInputTime?: number;
  /** A message to bring into view, and its row once it is there. */
  focusMessageId: string;
  focusTurn?: number;
  focused?: RoomMessage;
  /** Adds older messages. */
  onNext: () => Promise<void>;
  /** Takes who can tell when the oldest message was written that is in sight. */
  addReader: (howFar: HowFar) => () => void;
  /** Told whether the messages are to be seen: not before each is in its place. */
  onPlaced: (isPlaced: boolean) => void;
  onOpenSource?: (source: MessageSource) => void;
};

/** A room's messages, the newest at the bottom; what is read stays in its place whatever comes above and below. */
export function MessageList({
  messages: all,
  sent,
  hideInputTime,
  onNext,
  addReader,
  onPlaced,
  onOpenSource,
  ...props
}: MessageListProps): ReactElement {
  const { collection, idCollection } = props;
  const list = useRef<LegendListRef>(null);
  const [rowState] = useState(() => new Map<string, unknown>());
  const latest = useLatest({ onOpenSource });
  /** A room that fits the screen loads nothing before somebody scrolls. */
  const isPaging = useRef(false);
  const isStartSeen = useRef(false);
  const userId = useAtomValue(userAuthDocIdSelect);
  const turnedAt = useTurnedAt();
  const placing = usePlacing(all);
  const { isPlaced } = placing;
  useLayoutEffect(() => {
    onPlaced(isPlaced);
    return () => onPlaced(false);
  }, [isPlaced, onPlaced]);
  const messages = usePaced(
    placing.messages,
    messageKey,
    ({ uid, created_at }) => uid === userId || created_at < turnedAt,
  );
  useSentInView(sent, list);
  useReadPlace(list, addReader);
  const startPaging = useCallback(() => {
    isPaging.current = true;
    if (isStartSeen.current) void onNext();
    isStartSeen.current = false;
  }, [onNext]);
  const { isLed, release } = useFocusedMessage({ ...props, messages, onNext, list, isPlaced, onShown: startPaging });

  const lastY = useRef(Infinity);
  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const { y } = contentOffset;
    // By itself the list only goes down, to its end.
    if (isPlaced && y < lastY.current) startPaging();
    if (y > lastY.current && y + layoutMeasurement.height >= contentSize.height - 1) release();
    lastY.current = y;
  };

  const drag = useScrollBeginDrag({ keyboardDismissMode: 'on-drag', onScrollBeginDrag: placing.end });
  const openSource = useCallback((source: MessageSource) => latest.onOpenSource?.(source), [latest]);
  const renderItem = useCallback(
    ({ item }: { item: RoomMessage }) => (
      <ChatMessage
        message={item}
        collection={item.docCollection ?? collection}
        idCollection={item.docIdCollection ?? idCollection}
        hideInputTime={hideInputTime}
        onOpenSource={openSource}
      />
    ),
    [collection, idCollection, hideInputTime, openSource],
  );

  return (
    <View testID="chat_messages" style={[styles.list, !isPlaced && styles.unplaced]}>
      <RowStateContext value={rowState}>
        <LegendList
          key={placing.turn}
          ref={list}
          data={messages}
          keyExtractor={messageKey}
          renderItem={renderItem}
          recycleItems={false}
          estimatedItemSize={66}
          alignItemsAtEnd
          initialScrollAtEnd
          // It would go back there from the message that somebody was led to.
          maintainScrollAtEnd={!isLed}
          maintainVisibleContentPosition
          onReady={() => void untilAtRest(list).then(placing.end)}
          {...drag}
          keyboardShouldPersistTaps="handled"
          onScroll={onScroll}
          onStartReached={() => {
            if (isPaging.current) return onNext();
            isStartSeen.current = true;
            return undefined;
          }}
          onStartReachedThreshold={2}
          style={styles.list}
        />
      </RowStateContext>
    </View>
  );
}

/** Who writes wants to see it, also from further up. */
function useSentInView(sent: number, list: { current: LegendListRef | null }): void {
  const seen = useRef(sent);
  useEffect(() => {
    if (sent !== seen.current) void list.current?.scrollToEnd({ animated: false });
    seen.current = sent;
  }, [sent, list]);
}

/** The list says that it is ready while the rows in sight still get their heights and places. */
async function untilAtRest(list: { current: LegendListRef | null }): Promise<void> {
  let places = '';
  for (let look = 0, same = 0; look < MOST_LOOKS && same < 2 && list.current; look += 1) {
    const { start, end, scroll, positionAtIndex, sizeAtIndex } = list.current.getState();
    const rows = Array.from({ length: Math.max(0, end - start + 1) }, (_row, index) => start + index);
    const now = `${scroll} ${rows.map((row) => `${positionAtIndex(row)}+${sizeAtIndex(row)}`).join()}`;
    same = now === places ? same + 1 : 0;
    places = now;
    await nextFrame();
  }
}

/** Rows are measured on the way, and move the message: it is gone to until it stays in view. */
async function bringIntoView(list: { current: LegendListRef | null }, key: string): Promise<void> {
  let seen = 0;
  for (let look = 0; look < MOST_LOOKS && seen < 2 && list.current; look += 1) {
    const { start, end, indexByKey } = list.current.getState();
    const index = indexByKey(key) ?? -1;
    seen = look > 0 && index >= start && index <= end ? seen + 1 : 0;
    if (seen === 0) await list.current.scrollToKey({ key, viewPosition: 0.65, animated: false });
    await timeout(LOOK_PAUSE);
  }
}

type Focus = Pick<MessageListProps, 'messages' | 'isKnown' | 'focusMessageId' | 'focusTurn' | 'focused' | 'onNext'> & {
  list: { current: LegendListRef | null };
  /** The list has come to its end, where it begins; until then it would go back there. */
  isPlaced: boolean;
  /** The message may be the first of those at hand, with nothing above it to scroll to. */
  onShown: () => void;
};

/**
 * Brings a message into view, once each time that somebody is led to it; one that isn't there yet is looked for among the
 * older ones. `isLed` from when it is found until its reader has come to the end.
 */
function useFocusedMessage({ messages, isKnown, focused, onNext, list, isPlaced, onShown, ...props }: Focus) {
  const id = props.focusMessageId && `${props.focusMessageId} ${props.focusTurn}`;
  const [search, setSearch] = useState({ id, pages: 0 });
  if (search.id !== id) setSearch({ id, pages: 0 });
  const row = focused && messageKey(focused);
  const key = messages.some((message) => messageKey(message) === row) ? row : undefined;
  const isMissing = id !== '' && isKnown && !focused && search.pages < MOST_PAGES;

  const shown = useRef('');
  const [released, setReleased] = useState('');
  useEffect(() => {
    if (!key || !isPlaced || shown.current === id) return;
    shown.current = id;
    void bringIntoView(list, key);
    onShown();
  }, [id, isPlaced, key, list, onShown]);

  useEffect(() => {
    if (!isMissing) return;
    void onNext().then(() => setSearch((known) => (known === search ? { id, pages: search.pages + 1 } : known)));
  }, [id, isMissing, search, onNext]);

  return {
    isLed: key !== undefined && released !== id,
    release: () => {
      if (shown.current === id) setReleased(id);
    },
  };
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  // Rows that aren't measured yet lie over each other.
  unplaced: { opacity: 0 },
});
