import { LegendList, type LegendListRef } from '@legendapp/list/react-native';
import { useAtomValue } from 'jotai';
import { type ReactElement, useCallback, useEffect, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MessageSource } from '@/services/records';
import { useLatest } from '@/core/hooks';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import type { ChatRoomId } from '../state';
import { ChatMessage } from './ChatMessage';
import { messageKey, type RoomMessage } from './roomMessages';
import { usePaced } from './usePaced';

/** A message that somebody was led to is looked for among so many older pages. */
const MOST_PAGES = 6;

type MessageListProps = ChatRoomId & {
  /** Oldest first. */
  messages: RoomMessage[];
  loading: boolean;
  canReply: boolean;
  /** A message to bring into view. */
  focusMessageId?: string;
  /** Adds older messages. */
  onNext: () => Promise<void>;
  onOpenSource?: (source: MessageSource) => void;
};

/** A room's messages, the newest at the bottom; what is read stays in its place whatever comes above and below. */
export function MessageList({
  messages: all,
  canReply,
  onNext,
  onOpenSource,
  ...props
}: MessageListProps): ReactElement {
  const { collection, idCollection } = props;
  const list = useRef<LegendListRef>(null);
  const latest = useLatest({ onOpenSource });
  /** A room that fits the screen loads nothing before somebody scrolls. */
  const isPaging = useRef(false);
  const userId = useAtomValue(userAuthDocIdSelect);
  const messages = usePaced(all, messageKey, ({ uid }) => uid === userId);
  useOwnMessageInView(messages, userId, list);
  useFocusMessage({ ...props, messages, onNext, list });

  const renderItem = useCallback(
    ({ item }: { item: RoomMessage }) => (
      <ChatMessage
        message={item}
        room={{ collection: item.docCollection ?? collection, idCollection: item.docIdCollection ?? idCollection }}
        canReply={canReply}
        onOpenSource={(source) => latest.onOpenSource?.(source)}
      />
    ),
    [collection, idCollection, canReply, latest],
  );

  return (
    <View testID="chat_messages" style={styles.list}>
      <LegendList
        ref={list}
        data={messages}
        keyExtractor={messageKey}
        renderItem={renderItem}
        recycleItems={false}
        estimatedItemSize={66}
        alignItemsAtEnd
        initialScrollAtEnd
        maintainScrollAtEnd
        maintainVisibleContentPosition
        keyboardDismissMode="on-drag"
        keyboardShouldPersistTaps="handled"
        onUserScroll={() => {
          isPaging.current = true;
        }}
        onStartReached={() => {
          if (isPaging.current) void onNext();
        }}
        onStartReachedThreshold={2}
        style={styles.list}
      />
    </View>
  );
}

/** Who writes wants to see it, also from further up. */
function useOwnMessageInView(
  messages: RoomMessage[],
  userId: string | null,
  list: { current: LegendListRef | null },
): void {
  const newest = messages.at(-1);
  const ownId = newest && newest.uid === userId ? newest.id : undefined;
  const seen = useRef(ownId);
  useEffect(() => {
    if (ownId && ownId !== seen.current) void list.current?.scrollToEnd({ animated: false });
    seen.current = ownId;
  }, [ownId, list]);
}

type Focus = Pick<MessageListProps, 'messages' | 'loading' | 'focusMessageId' | 'onNext'> & {
  list: { current: LegendListRef | null };
};

/** Brings the message into view, once; one that isn't there yet is looked for among the older ones. */
function useFocusMessage({ messages, loading, focusMessageId, onNext, list }: Focus): void {
  const search = useRef({ id: '', pages: 0, isFound: false });
  const id = focusMessageId?.trim() ?? '';
  useEffect(() => {
    if (search.current.id !== id) search.current = { id, pages: 0, isFound: false };
    const { pages, isFound } = search.current;
    if (!id || loading || isFound) return;
    const index = messages.findIndex((message) => message.id === id);
    if (index >= 0) {
      search.current.isFound = true;
      requestAnimationFrame(() => void list.current?.scrollToIndex({ index, viewPosition: 0.65, animated: false }));
    } else if (pages < MOST_PAGES) {
      search.current.pages += 1;
      void onNext();
    }
  }, [id, messages, loading, onNext, list]);
}

const styles = StyleSheet.create({ list: { flex: 1 } });
