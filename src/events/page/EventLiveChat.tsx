/*
 * Previews the chat room of a live event and, once the event has finished, offers its history if
 * messages were found. The live flag and the message count decide together whether anything is
 * shown, and a remembered "was live" state bridges the moment between the two. The messages
 * themselves are drawn by whatever fills the chatPreview slot. The heading's link and the card
 * both open the same room.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { LiveChatBadge } from '@/chat/LiveChatBadge';
import { useChatCount } from '@/chat/useChatCount';
import { useOpenEventChat } from '@/chat/openEventChat';
import { Card } from '@/components/Card';
import { homeActionColor } from '@/components/homeActionColor';
import { useAdminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { hour } from '@/core/times';
import { useSpreadOut } from '@/services/lists';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { H5 } from '@/theme/texts';
import { EventPageSlot, hasEventPageSlot } from '../eventPageSlots';
import { SectionTitle } from '@/components/titles';

type EventLiveChatProps = {
  title: string;
  /** The room: the event's uuid. */
  idCollection: string;
  collection?: string;
  finishAt?: number;
  isEventNow: boolean;
  isPastFinishEvent: boolean;
};

/** The newest messages of a live event's room; afterwards the way to what was said there. */
export function EventLiveChat({ collection = 'chat', ...props }: EventLiveChatProps) {
  const { title, idCollection, finishAt, isEventNow, isPastFinishEvent } = props;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const openEventChat = useOpenEventChat();
  const isChat = useAdminKeySelector('isChat');
  // While the event is live no count is needed, since the preview appears even for an empty room.
  const { hasChat, loading } = useChatCount({ collection, idCollection, isGet: isChat && isPastFinishEvent });
  const isLive = useSpreadOut(isEventNow);
  // When the event ends, its chat stays while the messages are counted.
  const [wasLive, setWasLive] = useState(isLive);
  // Setting state during render makes React render again at once, and the check on wasLive stops
  // that from looping. It is never set back, so only a fresh mount forgets it; the parent gives
  // each event its own key.
  if (isLive && !wasLive) setWasLive(true);
  // When a live event ends, loading and wasLive keep the card in place until the count arrives,
  // and it goes if there were no messages. A page opened after the end has wasLive false, so
  // nothing appears until messages are confirmed.
  const hasHistory = hasChat || (loading && wasLive);
  const isShown = isChat && idCollection !== '' && (isLive || (isPastFinishEvent && hasHistory));
  // This return must stay below the hooks, which have to run in the same order on every render.
  if (!isShown || !hasEventPageSlot('chatPreview')) return null;

  const open = () => {
    analytics.log(isPastFinishEvent ? 'fight_chat_history_open' : 'fight_chat_open', { title });
    // Without a finish time no limit is passed; otherwise it lies one hour after the finish.
    openEventChat({ title, idCollection, hideInputTime: finishAt ? new Date(finishAt + hour) : undefined });
  };

  return (
    <View {...testBox('fight_event_live_chat')}>
      <SectionTitle title={t('liveChat.event.title')} numberOfLines={1}>
        <Pressable role="link" hitSlop={8} onPress={open}>
          <H5 numberOfLines={1} style={styles.link}>
            {t(isPastFinishEvent ? 'home.generalChat.seeHistory' : 'home.generalChat.open')}
          </H5>
        </Pressable>
      </SectionTitle>
      <Pressable testID="fight_event_chat_open" role="button" onPress={open} style={pressedStyle}>
        <Card style={styles.card}>
          {isPastFinishEvent ? null : <LiveChatBadge />}
          <EventPageSlot
            name="chatPreview"
            collection={collection}
            idCollection={idCollection}
            emptyLabel={t('liveChat.event.empty')}
          />
        </Card>
      </Pressable>
    </View>
  );
}

const pressedStyle = ({ pressed }: { pressed: boolean }) => ({ opacity: pressed ? 0.9 : 1 });

const themeStyles = createThemeStyles(({ id, primary, color, space }) =>
  StyleSheet.create({
    link: { color: homeActionColor(id, primary, color) },
    card: { gap: space.lg },
  }),
);
