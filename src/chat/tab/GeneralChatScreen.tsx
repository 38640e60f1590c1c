/*
 * Shows the Chat tab: a row of room tabs over one chat, or a card to sign in. Rooms come from the
 * live events, from whatever led here (route params or a fed message's source) and from the
 * service's list; arrangeRooms gives each one place. One state record holds the chosen room, the
 * params last taken in and the opened room, and is corrected while rendering, so that no child
 * renders with a stale choice. The general room also receives the newest messages of the live
 * rooms, and the tabs first appear once that feed is no longer awaited.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { HeaderSimple } from '@/components/HeaderSimple';
import { Slot } from '@/components/slots';
import { UnderlineTabs } from '@/components/UnderlineTabs';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { useAppNavigation, useBottomRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { GENERAL_CHAT_ID } from '@/services/paths';
import type { MessageSource } from '@/services/records';
import type { ChatRoom } from '@/services/userData';
import { userDataService } from '@/services/serviceFetch';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H4 } from '@/theme/texts';
import { LiveChat } from '../room/LiveChat';
import { loadChatRooms } from '../sending/chatRooms';
import { useCanEnterChat } from '../useChatAccess';
import { arrangeRooms, type LiveChatEvent, roomFromParams, useLiveChatEvents, useTitled } from './liveChatEvents';
import { useIsFeedAwaited } from './useIsFeedAwaited';
import { useLiveFeed } from './useLiveFeed';

/** The Chat tab: the general room, those of the live events, and the others. */
export function GeneralChatScreen() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Rooms mounts only for those who may enter, so its queries don't start for visitors and its
  // choice is gone after signing out.
  return (
    <View {...testBox('chat_screen')} style={styles.screen}>
      <HeaderSimple logoTitle={t('chat.title')} />
      {useCanEnterChat() ? <Rooms /> : <SignInCard />}
    </View>
  );
}

function SignInCard() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  return (
    <Card cardTop style={styles.signIn}>
      <H4 style={styles.signInText}>{t('chat.signIn')}</H4>
      <ButtonTitleSecondary
        alt
        Icon={icons.SignIn}
        title={t('chat.signIn.action')}
        onPress={() => navigation.navigate('SignIn')}
      />
    </Card>
  );
}

const NO_ROOMS: ChatRoom[] = [];
/**
 * One array for all renders: useLiveFeed keys its effect and its atom by this reference, and a
 * fresh [] would rebuild both each time.
 */
const NO_EVENTS: LiveChatEvent[] = [];

/** The rooms that the service lists, but for those of events. */
function useServerRooms(): ChatRoom[] {
  const isAdmin = useAdminKeySelector('isAdmin');
  const isChat = useAdminKeySelector('isChat');
  // The key holds isAdmin, so the two roles don't share a cached answer.
  const { data = NO_ROOMS } = useQueryItem(['chat rooms', isAdmin], {
    enabled: isChat,
    getFetch: loadChatRooms,
    service: userDataService,
  });
  // The general room has its own fixed tab. Rooms of events must come from the live list or from
  // being opened, or ended ones would stay among the tabs.
  return data.filter(
    ({ slug, kind, admin_only }) => slug !== GENERAL_CHAT_ID && kind !== 'event' && (isAdmin || !admin_only),
  );
}

function Rooms() {
  const t = useTranslate();
  const { params } = useBottomRoute<'Chat'>();
  const [choice, setChoice] = useState({
    params,
    /** How often somebody was led here: maybe to the same message again. */
    turn: 0,
    roomId: params?.roomId || GENERAL_CHAT_ID,
    /** A room that keeps its place although its event isn't live. */
    opened: roomFromParams(params),
  });
  // Params are compared by reference: being led to the same message twice brings a new object and
  // so a new turn. Storing them ends the re-render. Params without a room add nothing to the
  // spread and leave the choice alone; those for the general room clear `opened`.
  if (params !== choice.params) {
    const led = params?.roomId && { roomId: params.roomId, opened: roomFromParams(params) };
    setChoice({ ...choice, params, turn: choice.turn + 1, ...led });
  }

  const { live, areKnown } = useLiveChatEvents();
  // The live record replaces what a link told of the event, and later keeps its title and end once
  // it drops out of `live`. Since `live` is memoized, the comparison by reference settles after
  // one more render.
  const chosen = live.find(({ roomId }) => roomId === choice.roomId);
  // Its event may end while somebody writes there.
  if (chosen && chosen !== choice.opened) setChoice({ ...choice, opened: chosen });

  const { events, others } = arrangeRooms(live, useTitled(choice.opened), useServerRooms());

  const event = events.find(({ roomId }) => roomId === choice.roomId);
  const other = others.find(({ slug }) => slug === choice.roomId);
  // A chosen room that has no tab, such as a listed one that the service has dropped, falls back
  // to the general room. The choice itself stays, so the room is selected again if it returns.
  const selectedId = event || other ? choice.roomId : GENERAL_CHAT_ID;
  const isGeneral = selectedId === GENERAL_CHAT_ID;
  const feed = useLiveFeed(isGeneral ? live : NO_EVENTS);
  const isFeedAwaited = useIsFeedAwaited(live, areKnown, isGeneral);
  // They come together: none moves away from a finger.
  const [areTabsKnown, setTabsKnown] = useState(false);
  // This goes one way: the feed is awaited anew on each return to the general room, but the tabs
  // must not vanish then. If another room is shown first, nothing is awaited and they come at
  // once.
  if (!areTabsKnown && !isFeedAwaited) setTabsKnown(true);

  // Leads from a fed message to its room. One that is no longer live has no tab of its own, so it
  // becomes the opened room, in place of the one before; its empty title is filled by useTitled.
  const openSource = ({ idCollection: roomId, hideInputTime = 0 }: MessageSource) => {
    const isLive = live.some((room) => room.roomId === roomId);
    setChoice({ ...choice, roomId, ...(!isLive && { opened: { roomId, title: '', hideInputTime } }) });
  };

  // The key mounts LiveChat anew for each room, so no state of one passes to another. A message to
  // focus is handed on only in the room that the params name.
  return (
    <>
      <Slot name="adBanner" unitId="live_chat" />
      <UnderlineTabs
        tabs={[
          { id: GENERAL_CHAT_ID, label: t('chat.general') },
          ...(areTabsKnown ? events.map(({ roomId, title }) => ({ id: roomId, label: title })) : []),
          ...(areTabsKnown ? others.map(({ slug, title }) => ({ id: slug, label: title })) : []),
        ]}
        selectedId={selectedId}
        onSelect={(roomId) => setChoice({ ...choice, roomId })}
      />
      <LiveChat
        key={selectedId}
        embedded
        collection="chat"
        idCollection={selectedId}
        title={event?.title ?? other?.title ?? t('chat.title')}
        hideInputTime={event?.hideInputTime}
        isFeedAwaited={isFeedAwaited}
        feedMessages={feed}
        focusMessageId={params?.roomId === selectedId ? params.focusMessageId : undefined}
        focusTurn={choice.turn}
        onOpenSource={openSource}
      />
    </>
  );
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { backgroundColor: background, flex: 1 },
    signIn: { alignItems: 'center', gap: space.xl, paddingVertical: space.xxxl },
    signInText: { textAlign: 'center' },
  }),
);
