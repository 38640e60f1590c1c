/*
 * Puts a chat room together from its messages, those of other rooms and the input field. `useChat`
 * delivers the room's own messages, `mergeFeed` mixes in the others, and the result goes to
 * `MessageList`. What is loaded and known so far decides between the list, the placeholders and
 * the empty box. Two states tie the children together: each message sent raises `sent`, which
 * makes the list scroll to its end, and the list reports through `onPlaced` when the placeholders
 * over it may go.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonTitle } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { isTabletState, tabBarInsetsState } from '@/core/shared/layout';
import { useTranslate } from '@/core/shared/text';
import { GENERAL_CHAT_ID } from '@/services/paths';
import type { MessageSource } from '@/services/records';
import { createThemeStyles, Styles, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { getChatRooms } from '../sending/chatRooms';
import type { ChatRoomId } from '../state';
import { useChat } from '../useChat';
import { ChatEmpty } from './ChatEmpty';
import { ChatMessagePlaceholder } from './ChatMessagePlaceholder';
import { MessageInput } from './MessageInput';
import { MessageList } from './MessageList';
import { type FeedMessage, findRow, mergeFeed } from './roomMessages';
import { useIsRoomClosed } from './useIsRoomClosed';
import { useKeyboardOverlap } from './useKeyboardOverlap';
import { useOpenEventScorecard } from './useOpenEventScorecard';
import { useSpokenMessages } from './useSpokenMessages';

/**
 * At a height of 66 each they fill 462; what doesn't fit is cut off at the top.
 */
const PLACEHOLDERS = 7;
/** The bar of a tablet floats above the edge, and over the room. */
const TAB_BAR_GAP = 24;
/**
 * One shared array, because a `[]` written as the default would be a new one with each render and
 * the messages would be merged anew every time.
 */
const NO_MESSAGES: FeedMessage[] = [];

export type LiveChatProps = ChatRoomId & {
  title: string;
  /** When the room stops taking messages; 0 when that is long past. */
  hideInputTime?: number;
  /** Inside the Chat tab, which has a header and an ad of its own. */
  embedded?: boolean;
  /** Messages of other rooms to show among the room's own. */
  feedMessages?: FeedMessage[];
  /** Those are still to come. */
  isFeedAwaited?: boolean;
  focusMessageId?: string;
  /** Another one leads there again. */
  focusTurn?: number;
  /**
   * Leads to the room that a message came from; both its source line and a reply to it end up
   * here.
   */
  onOpenSource?: (source: MessageSource) => void;
  /** How many older messages come at once. */
  sliceChat?: number;
};

/** One chat room: its messages, and the field to write one. */
export function LiveChat({
  title,
  collection,
  idCollection,
  hideInputTime,
  embedded = false,
  feedMessages = NO_MESSAGES,
  isFeedAwaited = false,
  sliceChat = 10,
  focusMessageId = '',
  focusTurn,
  onOpenSource,
}: LiveChatProps) {
  const styles = useThemeStyles(themeStyles);
  // The ref sits on a view with `collapsable={false}`, since Android may otherwise leave out a
  // plain layout view and there would be nothing to measure. The padding takes the larger of
  // keyboard and tab bar, not their sum: with an overlap of 300 and a bar of 60 plus the gap of 24
  // it is 300.
  const { ref, overlap } = useKeyboardOverlap();
  const { chat, loading, isKnown, hasMore, onNext, addReader } = useChat({ collection, idCollection, sliceChat });
  const isClosed = useIsRoomClosed(hideInputTime);
  // A counter and not a flag, so that every message sent is a change the list can notice: 0, 1, 2.
  const [sent, setSent] = useState(0);
  // The list also sets this back to false when it unmounts, so the placeholders cover the next one
  // until its rows are in place.
  const [isPlaced, setPlaced] = useState(false);
  const messages = useMemo(() => mergeFeed(chat, feedMessages, hasMore), [chat, feedMessages, hasMore]);
  useSpokenMessages(messages, isKnown && !isFeedAwaited, useAtomValue(userAuthDocIdSelect));
  // Whether a message is copied into the general room is asked when it is sent.
  useEffect(() => void getChatRooms(), []);
  const isTablet = useAtomValue(isTabletState);
  const { tabBarOffset } = useAtomValue(tabBarInsetsState);
  const isGeneral = idCollection === GENERAL_CHAT_ID;
  // Looks for the letters anywhere in the title and in any case, so "Hiro VS Nora" gets the
  // button. The general room never does, whatever its title.
  const hasScorecard = !isGeneral && title.toLowerCase().includes('vs');
  // Of a room that has more only hidden ones may have come so far.
  const isAwaited = isFeedAwaited || (loading && !chat.length);
  // Also true while something is awaited, even if some messages are here already. The list is then
  // not mounted yet and starts with the feed's messages among the room's own.
  const isEmpty = isAwaited || !messages.length;
  // Separates "nothing yet" from "nothing at all". A known room without messages, with no more to
  // load and no feed to come, is empty but not waiting and shows the empty box. If it still has
  // more, the placeholders stay.
  const isWaiting = isAwaited || !isKnown || hasMore;
  // Goes along with each message for its copy in the general room, which itself needs none.
  const mirror = isGeneral ? undefined : { title, hideInputTime };

  // The list is mounted under the placeholders and not after them, because it has to lay out its
  // rows before it can report that they are in place. The cover lets touches through.
  return (
    <View style={styles.screen}>
      {embedded ? null : (
        <>
          <Title title={title} />
          <Slot name="adBanner" unitId="live_chat" />
        </>
      )}
      <View
        ref={ref}
        collapsable={false}
        style={[
          Styles.flex,
          { paddingBottom: Math.max(overlap, embedded && isTablet ? tabBarOffset + TAB_BAR_GAP : 0) },
        ]}
      >
        <Card style={[styles.card, embedded && styles.embedded]}>
          {hasScorecard ? <OpenScorecard eventId={idCollection} /> : null}
          {isEmpty && !isWaiting ? <ChatEmpty isClosed={isClosed} /> : null}
          <View style={Styles.flex}>
            {isEmpty ? null : (
              <MessageList
                focusMessageId={focusMessageId.trim()}
                focusTurn={focusTurn}
                focused={findRow(messages, chat, focusMessageId.trim())}
                onOpenSource={onOpenSource}
                collection={collection}
                idCollection={idCollection}
                messages={messages}
                isKnown={isKnown}
                sent={sent}
                hideInputTime={hideInputTime}
                onNext={onNext}
                addReader={addReader}
                onPlaced={setPlaced}
              />
            )}
            {(isEmpty ? isWaiting : !isPlaced) ? (
              <View pointerEvents="none" style={styles.waiting}>
                {Array.from({ length: PLACEHOLDERS }, (_, index) => (
                  <ChatMessagePlaceholder key={index} />
                ))}
              </View>
            ) : null}
          </View>
          <MessageInput
            collection={collection}
            idCollection={idCollection}
            mirror={mirror}
            isClosed={isClosed}
            onSent={() => setSent(sent + 1)}
          />
        </Card>
      </View>
      <SafeAreaBottomInset active={!embedded} />
    </View>
  );
}

/**
 * A component of its own, so that its hook runs only for rooms that show the button. The room's id
 * serves as the event's id.
 */
function OpenScorecard({ eventId }: { eventId: string }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const open = useOpenEventScorecard(eventId);
  return (
    <ButtonTitle
      {...testID('live_chat_open_scorecard', t('liveChat.openScorecard'))}
      title={t('liveChat.openScorecard')}
      Icon={icons.Scorecards}
      icon={{ widthIcon: 12, heightIcon: 13 }}
      heightButton={28}
      adjustsFontSizeToFit
      titleStyle={styles.scorecardTitle}
      containerStyle={styles.scorecard}
      onPress={open}
    />
  );
}

/**
 * `waiting` lies over the whole area of the list and lines its rows up at the bottom, where the
 * newest messages will appear.
 */
const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { backgroundColor: background, flex: 1 },
    card: { flex: 1, paddingBottom: space.lg, paddingHorizontal: space.lg, paddingTop: space.lg },
    embedded: { paddingTop: space.sm },
    waiting: { ...StyleSheet.absoluteFill, justifyContent: 'flex-end', overflow: 'hidden' },
    scorecard: { alignSelf: 'flex-end', marginBottom: space.sm },
    scorecardTitle: { fontSize: 13 },
  }),
);
