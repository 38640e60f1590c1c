/*
 * Draws one message of a room as a row, from the author's photo to the like button. `ChatMessage`
 * looks up the author first and shows a placeholder until that is known; then `Row` takes over.
 * Pressing the head or the text opens and closes a long text, and a long press opens the sheet
 * with the actions. Whether a text is long is only known after it was laid out, while whether it
 * is open is kept outside the row under the message's key.
 */
import { useAtomValue } from 'jotai';
import { memo, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useOpenSignIn } from '@/account/useOpenSignIn';
import { homeActionColor } from '@/components/homeActionColor';
import { useTimePassed } from '@/components/blocks';
import { useRowState } from '@/components/rowState';
import { useOpenSheet } from '@/components/screens/SheetHost';
import { useIsTextLarge } from '@/core/hooks';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { splitWrap } from '@/core/utils';
import { useLike } from '@/likes/useLike';
import { keepFocus } from '@/platform/keepFocus';
import { keyboard } from '@/platform/keyboard';
import { noButton } from '@/platform/noButton';
import { runtime } from '@/platform/os';
import type { MessageSource } from '@/services/records';
import { createThemeStyles, testBox, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { BodyText, H5, SmallText } from '@/theme/texts';
import { AuthorPhoto } from '../AuthorPhoto';
import { BrandBadge } from '../BrandBadge';
import { SourceLine } from '../SourceLine';
import type { ChatRoomId } from '../state';
import { type Author, useAuthor } from '../useAuthor';
import { useChatDisabled } from '../useChatAccess';
import { ChatMessageAction } from './ChatMessageAction';
import { ChatMessagePlaceholder } from './ChatMessagePlaceholder';
import { MoreButton } from './MoreButton';
import { ReplyQuote } from './ReplyQuote';
import { messageKey, type RoomMessage } from './roomMessages';

const AVATAR = 28;
/**
 * The cut and the test for a long text share this number: a text laid out in 5 lines or more can
 * be opened and closed, one of 4 can't.
 */
const CLOSED_LINES = 5;
/** A shorter text has fewer lines but with the largest letters; it is neither measured nor cut. */
const SHORT_TEXT = 50;

/** With the room that holds the message. */
type ChatMessageProps = ChatRoomId & {
  message: RoomMessage;
  /** When the list's room stops taking messages. */
  hideInputTime?: number;
  /**
   * Called when the source line is pressed. The sheet gets it too and calls it when the answer
   * belongs in another room.
   */
  onOpenSource?: (source: MessageSource) => void;
};

/**
 * The memo compares props by identity, so whoever renders this has to keep `message` and the
 * callback the same between renders; `MessageList` wraps its callback for that. `Row` is a
 * component of its own because its hooks need a known author and may not be called conditionally
 * here.
 */
export const ChatMessage = memo(function ChatMessage(props: ChatMessageProps) {
  const author = useAuthor(props.message);
  return author.isKnown ? <Row {...props} author={author} /> : <ChatMessagePlaceholder />;
});

/**
 * What is left in `room` is the collection and id of the room that holds the message. In a list
 * that mixes rooms this may be another one than the list's own, and likes, quotes and actions must
 * go there.
 */
function Row({ message, hideInputTime, onOpenSource, author, ...room }: ChatMessageProps & { author: Author }) {
  const { id, uid, as_brand, source, reply } = message;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const isLarge = useIsTextLarge();
  const navigation = useAppNavigation();
  // Kept under the message's key rather than in plain state, which would be lost with the row.
  // `MessageList` provides a map for such values that lives as long as the list does.
  const [isOpen, setIsOpen] = useRowState(`open ${messageKey(message)}`, false);
  // Starts out false with every mount and is set by the layout of the text. A text that isn't
  // measured leaves it false for good.
  const [isLong, setIsLong] = useState(false);
  const like = useLike({ isGet: true, collection: room.collection, id: room.idCollection, idLike: id });

  const open = useOpenSheet();
  // The sheet is drawn with the values of the render in which it was opened. It calls `useLike`
  // itself, so the like state doesn't have to be passed along.
  const openSheet = () =>
    open((onClose) => (
      <ChatMessageAction
        message={message}
        room={room}
        authorName={author.name}
        hideInputTime={hideInputTime}
        onOpenSource={onOpenSource}
        onClose={onClose}
      />
    ));
  // For a text that isn't long this sets false again, so pressing changes nothing. One of 12 lines
  // goes from closed to open and back, because it still counts at least 5 lines when open and so
  // stays long.
  const toggle = () => setIsOpen(isLong && !isOpen);
  const openProfile = () => {
    // The room's input may still have the keyboard up, so that is put away before the profile
    // comes.
    keyboard.dismiss();
    navigation.navigate('UserProfile', { userId: uid });
  };
  // Exactly 50 characters without a line break aren't measured, 51 are. "a\nb" is measured
  // although it is short, since breaks alone can make many lines.
  const isMeasured = message.message.length > SHORT_TEXT || message.message.includes('\n');

  // The head is kept out of the accessibility tree and the tab order, because its Pressable only
  // repeats what the one around the text does. Assistive technology reaches the sheet through the
  // `longpress` action of the text.
  return (
    <View {...testBox('chat_message', author.name)} style={styles.row}>
      <Pressable
        {...(as_brand ? noButton : { role: 'link', 'aria-label': author.name })}
        hitSlop={6}
        onPress={openProfile}
        onLongPress={openSheet}
      >
        <AuthorPhoto message={message} size={AVATAR} />
      </Pressable>
      <View style={styles.content}>
        <Pressable accessible={false} tabIndex={-1} onPress={toggle} onLongPress={openSheet}>
          <View style={[styles.head, isLarge && styles.wrapped]}>
            {/* The photo before it says it, where it opens something. */}
            <H5 aria-hidden={!as_brand} numberOfLines={1} style={styles.name}>
              {author.name}
            </H5>
            {as_brand ? <BrandBadge /> : null}
            {author.isBanned ? <SmallText style={styles.banned}>{t('chat.admin.bannedBadge')}</SmallText> : null}
            <Time at={message.updated_at ?? message.created_at} />
          </View>
          {source ? (
            <SourceLine
              source={source}
              isTold={message.docIdCollection === source.idCollection}
              onPress={() => onOpenSource?.(source)}
            />
          ) : null}
          {reply?.message ? <ReplyQuote reply={reply} room={room} /> : null}
        </Pressable>
        <View style={styles.body}>
          <Pressable
            accessibilityActions={[{ name: 'longpress', label: t('chat.action.more') }]}
            onAccessibilityAction={openSheet}
            style={styles.said}
            onPress={toggle}
            onLongPress={openSheet}
          >
            <BodyText
              testID="chat_text"
              numberOfLines={isOpen || !isMeasured ? undefined : CLOSED_LINES}
              onTextLayout={
                isMeasured ? ({ nativeEvent }) => setIsLong(nativeEvent.lines.length >= CLOSED_LINES) : undefined
              }
              style={styles.text}
            >
              {splitWrap(message.message)}
            </BodyText>
            {isLong && !isOpen ? <SmallText style={styles.more}>{t('readMore')}</SmallText> : null}
          </Pressable>
          <LikeButton {...like} />
        </View>
      </View>
      {/* Phones offer it as an action of the text, so nobody has to pass a button with every message. */}
      {runtime === 'browser' ? <MoreButton onPress={openSheet} /> : null}
    </View>
  );
}

/**
 * The hook for the passed time is called in here, so that a state change of its own redraws this
 * one text and not the whole row.
 */
function Time({ at }: { at: number }) {
  const styles = useThemeStyles(themeStyles);
  return (
    <SmallText numberOfLines={1} style={styles.time}>
      {useTimePassed(at)}
    </SmallText>
  );
}

/**
 * Gets all that `useLike` returned in `Row` and keeps no like state itself. A count of 0 is
 * neither drawn nor spoken: `count || ''` leaves a trailing space, which `trim` removes, while 3
 * is added to the label after the verb.
 */
function LikeButton({ count, like, onLike }: ReturnType<typeof useLike>) {
  const t = useTranslate();
  const { theme } = useTheme();
  const styles = useThemeStyles(themeStyles);
  const userId = useAtomValue(userAuthDocIdSelect);
  const { isChatLock } = useChatDisabled();
  const openSignIn = useOpenSignIn();
  // The count and the icon share this colour. An icon that isn't liked has no fill, and the whole
  // button is faded as well.
  const color = like ? homeActionColor(theme.id, theme.primary, theme.color) : theme.color;
  return (
    <Pressable
      {...keepFocus}
      role="button"
      aria-label={[t(like ? 'chat.action.unlike' : 'chat.action.like'), count || ''].join(' ').trim()}
      aria-selected={like}
      hitSlop={12}
      onPress={() => (isChatLock || !userId ? openSignIn() : void onLike())}
      style={[styles.like, !like && styles.notLiked]}
    >
      {count > 0 ? <SmallText style={{ color }}>{count}</SmallText> : null}
      <icons.LikeNew width={16} height={15} color={color} fill={like ? color : undefined} />
    </Pressable>
  );
}

/**
 * `minWidth: 0` lets the columns become narrower than their text, which would otherwise push the
 * row too wide. In the head the name may shrink and the time may not, so a long name is cut first.
 */
const themeStyles = createThemeStyles(({ id, adminDashboard, color, primary, space }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: space.md, paddingVertical: space.md },
    content: { flex: 1, minWidth: 0 },
    head: { alignItems: 'baseline', flexDirection: 'row', gap: 6 },
    wrapped: { flexWrap: 'wrap', rowGap: 0 },
    name: { flexShrink: 1, lineHeight: 18 },
    banned: { color: adminDashboard.error, fontSize: 11, fontWeight: '700', textTransform: 'uppercase' },
    time: { flexGrow: 1, flexShrink: 0, fontSize: 12, lineHeight: 18, opacity: 0.55, textAlign: 'right' },
    body: { alignItems: 'flex-end', flexDirection: 'row', gap: space.lg },
    said: { flex: 1, minWidth: 0 },
    text: { lineHeight: 20 },
    more: { color: homeActionColor(id, primary, color), fontWeight: '600', textTransform: 'lowercase' },
    like: { alignItems: 'center', flexDirection: 'row', gap: 4, height: 20 },
    notLiked: { opacity: 0.45 },
  }),
);
