/*
 * Gives a card, a row or the event page the state of one event and its reminder, share and chat
 * actions. useEventLive tells the event's phase, which decides whether a reminder can be set,
 * which name a share is logged under and whether the chat is shown. The reminder press opens an
 * alert that offers the push topic, the device calendar or both, and a change of the topic is then
 * passed on to syncEventFollow.
 */
import { useOpenEventChat } from '@/chat/openEventChat';
import { useAdminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useAd } from '@/core/shared/adContext';
import { useTranslate } from '@/core/shared/text';
import { hour } from '@/core/times';
import { logError } from '@/core/crashLog';
import {
  buildFightEventCalendarNotes,
  fightEventShareUrl,
  presentFightEventInDeviceCalendar,
  shareEvent,
} from '@/core/utils';
import { syncEventFollow } from '@/notifications/syncEventFollow';
import { keepTopic, useTopic } from '@/notifications/useTopic';
import { Alert, type AlertButton } from '@/platform/alert';
import { IsEventNow, useEventLive } from '@/services/lists';
import type { FightEvent } from '@/services/records';

/** Whose share events are logged: a card's, or the event page's. */
export type ControlsMode = 'list' | 'single';

export type EventControls = {
  isEventNow: boolean;
  isPastEvent: boolean;
  isPastFinishEvent: boolean;
  isReminder: boolean;
  showLiveChat: boolean;
  onSetReminder: () => void;
  onShare: () => Promise<unknown>;
  onGoChat: () => void;
};

/**
 * Failures end in logError, so the caller can drop the promise. Opening the calendar isn't counted
 * as saving: event_calendar_saved is logged only for the outcome 'saved'.
 */
async function addToCalendar(event: FightEvent): Promise<void> {
  const { title, start_at, finish_at, location, watch_online_link: url } = event;
  analytics.log('event_add_to_calendar_tap', { title });
  try {
    const notes = buildFightEventCalendarNotes({ ...event, eventUrl: fightEventShareUrl(event.uuid || event.id) });
    const outcome = await presentFightEventInDeviceCalendar({ title, start_at, finish_at, location, notes, url });
    if (outcome === 'saved') analytics.log('event_calendar_saved', { title });
  } catch (error) {
    logError(error);
  }
}

/** What a card, a row or the event page can do with one event. */
export function useControlsList(event: FightEvent, mode: ControlsMode = 'list'): EventControls {
  const { id, uuid, title, start_at, finish_at } = event;
  const t = useTranslate();
  const { ad } = useAd();
  const live = useEventLive({ start_at, finish_at });
  const isChat = useAdminKeySelector('isChat');
  // The topic belongs to one event by its id. While there is no id the name fits no event, which
  // is why the isReminder given back also asks for an id.
  const [isReminder, setReminder] = useTopic(`subscribe_${id}`);
  const openEventChat = useOpenEventChat();
  const { isEventNow, isPastFinishEvent } = live;

  const toggleReminder = async () => {
    // Worked out anew at the press, because the alert may have stayed open while the event came to
    // its end.
    if (IsEventNow(start_at, finish_at).isPastFinishEvent) return;
    ad.showByAction('reminder', { action: 'reminderShowAdByPress' });
    // The new value is made from the stored one, not from the isReminder of the last render. With
    // false stored it logs state_reminder_set and event_subscribe and gives true; with true stored
    // it logs event_unsubscribe and gives false.
    const isOn = await setReminder((stored) => {
      if (!stored) analytics.log('state_reminder_set');
      analytics.log(stored ? 'event_unsubscribe' : 'event_subscribe', { title });
      return !stored;
    });
    // Comes after the topic has settled and passes on what setReminder resolved to.
    await syncEventFollow(id, isOn);
  };

  // For a finished event no alert opens; the press is only logged.
  const onSetReminder = () => {
    if (isPastFinishEvent) {
      analytics.log('state_reminder_unset');
      return;
    }
    const push: AlertButton = {
      text: t(isReminder ? 'fight.reminder.pushOff' : 'fight.reminder.pushOn'),
      onPress: () => void toggleReminder(),
    };
    const calendar: AlertButton = {
      text: t('fight.reminder.addToCalendar'),
      onPress: () => void addToCalendar(event),
    };
    Alert.alert(t('fight.reminder.title'), undefined, [
      // An event opened by a link has no id, and so no topic, until it has loaded.
      ...(id ? [push] : []),
      // Nor is there a day for one whose start nobody knows.
      ...(start_at ? [calendar] : []),
      { text: t('fight.reminder.cancel'), style: 'cancel' },
    ]);
  };

  const onShare = () => {
    // Live is asked first, then past, and the rest is upcoming. A live event shared from a card
    // logs live_event_share, from its page live_share.
    const phase = isEventNow ? 'live' : isPastFinishEvent ? 'past' : 'upcoming';
    analytics.log('share_tap');
    analytics.log(mode === 'list' ? `${phase}_event_share` : `${phase}_share`, { title });
    // Not awaited, so sharing starts without waiting for the topic.
    void keepTopic('shareWithFriends', true);
    return shareEvent({ type: 'events', identifier: uuid || id, title });
  };

  // The chat goes by uuid, or by the id as text when there is none. For an event that finishes at
  // 22:00, hideInputTime is 23:00.
  const onGoChat = () =>
    openEventChat({ title, idCollection: uuid || String(id), hideInputTime: new Date(finish_at + hour) });

  return {
    ...live,
    isReminder: isReminder && Boolean(id),
    showLiveChat: isChat && isEventNow,
    onSetReminder,
    onShare,
    onGoChat,
  };
}
