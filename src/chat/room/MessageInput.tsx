import { useAtom, useAtomValue } from 'jotai';
import { type ComponentRef, useEffect, useRef } from 'react';
import { Pressable, StyleSheet, type TextInput, View } from 'react-native';
import { SendLock } from '@/account/SendLock';
import { useSendLock } from '@/account/useSendLock';
import { InputFixed } from '@/components/InputFixed';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { keepFocus } from '@/platform/keepFocus';
import type { MessageReply } from '@/services/records';
import { createThemeStyles, testBox, testID, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { SmallText } from '@/theme/texts';
import { type ChatMirror, sendMessage } from '../sending/sendMessage';
import { chatDraftState, type ChatRoomId, NO_DRAFT } from '../state';
import { addToDraft } from './addToDraft';

/** The keyboard may only rise once the sheet in which "Reply" was pressed is gone. */
const FOCUS_PAUSE = 280;

/** One that comes back, for it could not be sent, takes the keyboard from nobody. */
const begun = new WeakSet<MessageReply>();

type MessageInputProps = ChatRoomId & {
  /** Given for every room but the general one. */
  mirror?: ChatMirror;
  isClosed: boolean;
  /** A message shows from now on. */
  onSent?: () => void;
};

/**
 * Writes into a room, for as long as that takes messages: one that closed because the time was wrong for a moment opens
 * with what was typed. A message that could not be sent comes back into the field.
 */
export function MessageInput({ mirror, isClosed, onSent, ...room }: MessageInputProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const field = useRef<ComponentRef<typeof TextInput>>(null);
  const userId = useAtomValue(userAuthDocIdSelect);
  const writer = { ...room, userId };
  const [{ text, reply }, setDraft] = useAtom(chatDraftState(writer));
  const isLocked = useSendLock() !== null;

  useEffect(() => {
    if (!reply || begun.has(reply)) return undefined;
    begun.add(reply);
    const timer = setTimeout(() => field.current?.focus(), FOCUS_PAUSE);
    return () => clearTimeout(timer);
  }, [reply]);

  // What was begun in a room is over when it is left. Who leaves the account finds it when they are back.
  useEffect(
    () => () => {
      if (store.get(userAuthDocIdSelect) === userId) setDraft(NO_DRAFT);
    },
    [setDraft, userId],
  );

  const send = () => {
    if (!text.trim()) return;
    setDraft(NO_DRAFT);
    sendMessage({ ...room, message: text, mirror, reply: reply ?? undefined }).catch(() =>
      addToDraft(writer, { text, reply }),
    );
    onSent?.();
  };

  if (isClosed) return null;
  return (
    <View style={styles.composer}>
      <SendLock textKey="liveChat.sendLock" />
      {reply ? <ReplyBar reply={reply} onCancel={() => setDraft({ text, reply: null })} /> : null}
      <InputFixed
        {...testID('chat_input', t('liveChat.messageInput.placeholder'))}
        ref={field}
        value={text}
        onChangeText={(next) => setDraft({ text: next, reply })}
        placeholder={t('liveChat.messageInput.placeholder')}
        containerStyle={styles.field}
        disabledSend={isLocked}
        onSend={send}
      />
    </View>
  );
}

function ReplyBar({ reply, onCancel }: { reply: MessageReply; onCancel: () => void }) {
  const t = useTranslate();
  const { theme } = useTheme();
  const styles = useThemeStyles(themeStyles);
  return (
    <View
      {...testBox('chat_reply_bar', t('chat.action.replying', { name: reply.name }))}
      {...keepFocus}
      style={styles.reply}
    >
      <View style={styles.mark} />
      <View style={styles.texts}>
        <SmallText numberOfLines={1} style={styles.name}>
          {t('chat.action.replying', { name: reply.name })}
        </SmallText>
        <SmallText numberOfLines={1} style={styles.excerpt}>
          {reply.message}
        </SmallText>
      </View>
      <Pressable role="button" aria-label={t('chat.action.close')} hitSlop={10} onPress={onCancel}>
        <icons.Close width={11} height={11} color={theme.color} />
      </Pressable>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background3, logo, space }) =>
  StyleSheet.create({
    // On a small phone an open keyboard leaves less room than a long text takes.
    composer: { flexShrink: 1, gap: space.sm, paddingTop: space.sm },
    // The card that it lies on has the colour of its own ground.
    field: { backgroundColor: background3, flexShrink: 1 },
    reply: { alignItems: 'center', flexDirection: 'row', gap: space.md, paddingHorizontal: space.md },
    mark: { alignSelf: 'stretch', backgroundColor: logo.secondary, borderRadius: 2, width: 3 },
    texts: { flex: 1, minWidth: 0 },
    name: { fontWeight: '600' },
    excerpt: { opacity: 0.6 },
  }),
);
