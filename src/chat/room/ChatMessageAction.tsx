/*
 * Shows the sheet for one message and carries out what is chosen in it. Replying, liking and
 * reporting go through `withAccount`, which sends whoever can't act to the sign-in. A reply closes
 * the sheet at once and writes into the draft of the message's room, where the input field picks
 * it up; a like or a report closes it only when done. For as long as the sheet is mounted, the
 * message's id is registered with the live room.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useOpenSignIn } from '@/account/useOpenSignIn';
import { Modal } from '@/components/Modal';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { useLike } from '@/likes/useLike';
import type { MessageSource } from '@/services/records';
import { hasReaction, isInvisibleMessage } from '@/services/talk/messages';
import { createThemeStyles, testBox, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { BodyText, H4, SmallText } from '@/theme/texts';
import { BrandBadge } from '../BrandBadge';
import { reportMessage } from '../moderation/reportMessage';
import { chatDraftState, type ChatRoomId, GENERAL_ROOM } from '../state';
import { useChatDisabled } from '../useChatAccess';
import { ActionRow } from './ActionRow';
import { addToDraft } from './addToDraft';
import { AdminActions } from './AdminActions';
import { liveRoom } from './liveRoom';
import { replyPreview } from './replyPreview';
import type { RoomMessage } from './roomMessages';
import { useIsRoomClosed } from './useIsRoomClosed';

type ChatMessageActionProps = {
  message: RoomMessage;
  /** The room that holds it. */
  room: ChatRoomId;
  /**
   * The name as the row had resolved it; it is also stored in the reply as the one who is
   * answered.
   */
  authorName: string;
  /** When nobody may answer any more. */
  hideInputTime?: number;
  /**
   * Called after the draft is written, when the message that is answered came from another room.
   */
  onOpenSource?: (source: MessageSource) => void;
  onClose: () => void;
};

/** The sheet with all that can be done to a message. */
export function ChatMessageAction({
  message,
  room,
  authorName,
  hideInputTime,
  onOpenSource,
  onClose,
}: ChatMessageActionProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { theme } = useTheme();
  // The sheet takes at most 72 percent of the window, 576 of 800, and follows when the window
  // changes its size.
  const { height } = useWindowDimensions();
  const isAdmin = useAdminKeySelector('isAdmin');
  const userId = useAtomValue(userAuthDocIdSelect);
  const { isChatLock } = useChatDisabled();
  // A closed room only loses the reply; its messages can still be liked and reported.
  const isClosed = useIsRoomClosed(hideInputTime);
  const openSignIn = useOpenSignIn();
  const [isReporting, setIsReporting] = useState(false);
  // The effect below depends on this object, so `liveRoom` has to return the same one for the same
  // room; a new one with each render would drop and register the message every time.
  const live = liveRoom(room);
  // What `keep` returns serves as the cleanup: React calls it when the sheet goes or when it is
  // given another message.
  useEffect(() => live.keep(message.id), [live, message.id]);
  const like = useLike({ isGet: true, collection: room.collection, id: room.idCollection, idLike: message.id });
  // Without an account nothing counts as reported, and the list of reporters isn't looked at.
  const isReported = userId !== null && hasReaction(message.reportedBy, userId);

  /** Visitors are led to the sign-in instead. */
  const withAccount = (act: (userId: string) => unknown) => () => {
    // `act` receives an id that can't be null, so the actions need no check of their own. Its
    // result is returned to the row that was pressed.
    if (!isChatLock && userId) return act(userId);
    onClose();
    return openSignIn();
  };

  // Closing comes first, because the input field waits only a short pause for the sheet to go
  // before it takes the focus.
  const reply = () => {
    onClose();
    const excerpt = replyPreview(message.message);
    // With no excerpt there is nothing to quote: the sheet is closed and the draft stays as it
    // was.
    if (!excerpt) return;
    // The answer belongs where the message was said, and is written there. What was typed here comes along.
    const isElsewhere = message.docIdCollection !== undefined;
    // Somebody who typed "Nice" in the general room and then answers a message from an event finds
    // "Nice" in the event's field. In the message's own room nothing is passed, since that draft
    // already holds what was typed and would get it twice.
    const typed = isElsewhere ? store.get(chatDraftState({ ...GENERAL_ROOM, userId })).text : '';
    // Room and account together are the key of the draft, and the input of that room reads it
    // under the same key.
    addToDraft({ ...room, userId }, { text: typed, reply: { id: message.id, name: authorName, message: excerpt } });
    // The draft has to be there before the room opens, so that its field has the reply from the
    // first render.
    if (isElsewhere && message.source) onOpenSource?.(message.source);
  };
  const report = async (reporter: string) => {
    if (isReporting) return;
    setIsReporting(true);
    // On success the flag stays set, so the row can't be pressed again while the sheet goes. On a
    // false result the sheet stays open and the row is enabled for another try.
    if (await reportMessage({ ...message, ...room }, reporter)) onClose();
    else setIsReporting(false);
  };

  // Nobody is offered to report their own message. A visitor's id is null and matches no author,
  // so visitors see that row too and come to the sign-in through it.
  return (
    <Modal onPressOutside={onClose} style={styles.backdrop}>
      <View {...testBox('chat_message_action')} style={[styles.sheet, { maxHeight: height * 0.72 }]}>
        <View style={styles.grip} />
        <View style={styles.head}>
          <View style={styles.author}>
            <H4 numberOfLines={1} style={styles.name}>
              {authorName}
            </H4>
            {message.as_brand ? <BrandBadge /> : null}
          </View>
          {isAdmin && isInvisibleMessage(message) ? (
            <SmallText style={styles.hidden}>{t('chat.admin.hidden')}</SmallText>
          ) : null}
          <Pressable role="button" aria-label={t('chat.action.close')} hitSlop={12} onPress={onClose}>
            <icons.Close width={14} height={14} color={theme.color} />
          </Pressable>
        </View>
        <View style={styles.message}>
          <BodyText selectable numberOfLines={2}>
            {message.message}
          </BodyText>
        </View>
        <ScrollView style={styles.rows}>
          {isClosed ? null : (
            <ActionRow Icon={icons.CommentNew} title={t('chat.action.reply')} onPress={withAccount(reply)} />
          )}
          <ActionRow
            Icon={icons.LikeNew}
            isFilled={like.like}
            title={t(like.like ? 'chat.action.unlike' : 'chat.action.like')}
            onPress={withAccount(() => like.onLike().then(onClose))}
          />
          {message.uid === userId ? null : (
            <ActionRow
              Icon={icons.Flag}
              disabled={isReported || isReporting}
              title={t(isReported ? 'chat.action.reported' : 'chat.action.report')}
              onPress={withAccount(report)}
            />
          )}
          {isAdmin ? <AdminActions message={{ ...message, ...room }} onClose={onClose} /> : null}
        </ScrollView>
        <SafeAreaBottomInset />
      </View>
    </Modal>
  );
}

/**
 * `rows` doesn't grow but may shrink: few actions make a low sheet, and many scroll once the sheet
 * has reached its greatest height.
 */
const themeStyles = createThemeStyles(({ adminDashboard, background2, color, radius, space }) =>
  StyleSheet.create({
    backdrop: { backgroundColor: 'rgba(0, 0, 0, 0.45)', justifyContent: 'flex-end' },
    sheet: {
      backgroundColor: background2,
      borderTopLeftRadius: radius.xxl,
      borderTopRightRadius: radius.xxl,
      maxWidth: 640,
      paddingBottom: space.md,
      width: '100%',
    },
    grip: {
      alignSelf: 'center',
      backgroundColor: color,
      borderRadius: 2,
      height: 4,
      marginVertical: space.md,
      opacity: 0.2,
      width: 36,
    },
    head: { alignItems: 'center', flexDirection: 'row', gap: space.lg, paddingHorizontal: space.xl },
    author: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: space.md },
    name: { flexShrink: 1 },
    hidden: { color: adminDashboard.error, fontWeight: '700' },
    message: { opacity: 0.7, paddingBottom: space.md, paddingHorizontal: space.xl, paddingTop: space.sm },
    rows: { flexGrow: 0, flexShrink: 1 },
  }),
);
