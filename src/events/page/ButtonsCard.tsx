/*
 * Works out which actions an event allows in its present phase and shows them as one card of
 * buttons. The phase flags come from the caller's controls, and together with the event's links,
 * results and title they fill a table of visibilities. That table decides whether the card appears
 * at all, which button is highlighted and what each button is told. Presses go back to the
 * controls, or to the results page, the chat or a link opened from here.
 */
import { StyleSheet } from 'react-native';
import { useChatCount } from '@/chat/useChatCount';
import { useOpenEventChat } from '@/chat/openEventChat';
import { ButtonTitleSecondary } from '@/components/buttons';
import { Card } from '@/components/Card';
import { useAdminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { logError } from '@/core/crashLog';
import { useIsNarrow } from '@/core/hooks';
import { useAppNavigation } from '@/core/shared/navigation';
import { hour } from '@/core/times';
import { formatChicagoScheduleLabel, isWatchVideoUrl } from '@/core/utils';
import { openURL } from '@/platform/linking';
import { useNetworkMapValue } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { testBox, testID } from '@/theme';
import { icons } from '@/theme/icons';
import { THEME_SPACE } from '@/theme/palette';
import { useDateText } from '../eventTexts';
import { ChatHistory, GetTickets, MyScorecards, Reminder, SeeResults, WatchOnline } from './actionButtons';
import { Location } from './Location';
import { getOrderedNetworkNames } from './networkNames';
import type { EventPageControls } from '../useControls';
import { useLinks } from './useLinks';

type ButtonsCardProps = {
  fight: FightEvent;
  controls: EventPageControls;
  /** What the page was opened with. */
  params: FightEvent;
  /**
   * False keeps the location entry hidden even in a phase that would allow it.
   */
  findPlaces: boolean;
  cardBottom?: boolean;
};

/** "Watch on" the main network, and the others. */
function useWatchTexts(fight: FightEvent): { title?: string; subtitle?: string } {
  // Only the first letters of the others would be left.
  const isNarrow = useIsNarrow();
  // The main network is taken from the front of the ordered names. With Kestrel and Tallmast
  // listed and "tallmast" as main alias, the title is "Watch on Tallmast" and the subtitle "also
  // streams on Kestrel".
  const [main, ...others] = getOrderedNetworkNames(fight.networks, fight.main_network_alias, useNetworkMapValue());
  // The event's own text takes the place of the network names; it reaches the button as
  // additionalText, so no title or subtitle may be returned beside it.
  if (fight.how_to_watch_text || !main) return {};
  return {
    title: `Watch on ${main}`,
    subtitle: !isNarrow && others.length > 0 ? `also streams on ${others.join(', ')}` : undefined,
  };
}

/** What comes first here stands out when it can be done. */
const LEADING = ['watchOnline', 'results', 'reminder', 'chatHistory', 'myScorecards'] as const;

const dateLabel = (ms: number): string => formatChicagoScheduleLabel(ms) ?? '';

/** What can be done with the event in its present phase; nothing when there is nothing to do. */
export function ButtonsCard({ fight, controls, params, findPlaces, cardBottom }: ButtonsCardProps) {
  const { uuid, title, start_at, finish_at, event_results } = fight;
  const { isEventNow, isPastEvent, isPastFinishEvent, isReminder } = controls;
  const navigation = useAppNavigation();
  const openEventChat = useOpenEventChat();
  const isChat = useAdminKeySelector('isChat');
  const { links } = useLinks(uuid);
  const watch = useWatchTexts(fight);
  const startLabel = useDateText(dateLabel, start_at);
  // The count is requested only when the chat is switched on and the event has finished, as the
  // history button can't appear before that.
  const { hasChat } = useChatCount({ collection: 'chat', idCollection: uuid, isGet: isChat && isPastFinishEvent });
  // The title is all that tells a bout between two from other events: "Smith vs Jones" gets
  // scorecards, "Open Night" doesn't.
  const isDuel = title.includes('vs');

  const isVisible = {
    watchOnline: !isPastFinishEvent && isWatchVideoUrl(fight.watch_online_link),
    reminder: !isPastFinishEvent,
    tickets: !isPastEvent && isWatchVideoUrl(fight.tickets_url),
    results: Boolean(event_results) && (isEventNow || isPastFinishEvent),
    chatHistory: isChat && hasChat && isPastFinishEvent,
    myScorecards: isEventNow || (isPastFinishEvent && isDuel),
    location: !isPastEvent || isEventNow,
  };
  // Links from useLinks are not in the table, so they can't keep the card alive: a finished event
  // without results, chat or scorecards shows nothing even if it has links.
  if (!Object.values(isVisible).includes(true)) return null;
  // The first visible name in LEADING wins. A live event with results but no watch link gives
  // "results", although the reminder is visible as well. Watching heads the list, which is why its
  // button can be marked as leading without a comparison.
  const lead = LEADING.find((name) => isVisible[name]);

  const openResults = () => {
    if (!event_results) return;
    analytics.log('event_results_open');
    navigation.navigate('EventResults', { id: fight.id, title, start_at, finish_at, event_results });
  };
  const openChatHistory = () => {
    analytics.log('fight_chat_history_open', { title });
    // The time passed along is one hour after the event's finish.
    openEventChat({ title, idCollection: uuid, hideInputTime: new Date(finish_at + hour) });
  };
  const openScorecards = () => {
    analytics.log('my_scorecards_open');
    controls.onPressMyScorecards(fight, params);
  };

  return (
    <Card {...testBox('fight_buttons')} cardBottom={cardBottom} style={styles.card}>
      <WatchOnline
        leads
        visible={isVisible.watchOnline}
        additionalText={fight.how_to_watch_text}
        {...watch}
        onPress={controls.onWatchOnline}
      />
      <Reminder
        leads={lead === 'reminder'}
        visible={isVisible.reminder}
        isReminder={isReminder}
        text={isPastEvent ? undefined : startLabel}
        onPress={controls.onSetReminder}
      />
      <GetTickets visible={isVisible.tickets} text={fight.ticket_price?.trim()} onPress={controls.onGetTickets} />
      <SeeResults
        leads={lead === 'results'}
        visible={isVisible.results}
        isLiveEvent={isEventNow}
        onPress={openResults}
      />
      <ChatHistory leads={lead === 'chatHistory'} visible={isVisible.chatHistory} onPress={openChatHistory} />
      {isDuel ? (
        <MyScorecards leads={lead === 'myScorecards'} visible={isVisible.myScorecards} onPress={openScorecards} />
      ) : null}
      {links.map((link, index) => (
        <ButtonTitleSecondary
          key={[index, link.url].join()}
          {...testID('fight_link', link.title)}
          title={link.title}
          numberOfLines={2}
          adjustsFontSizeToFit
          minimumFontScale={0.8}
          Icon={icons.Link}
          icon={LINK_ICON}
          onPress={() => openURL(link.url.trim()).catch(logError)}
        />
      ))}
      <Location fight={fight} visible={isVisible.location && findPlaces} />
    </Card>
  );
}

/**
 * Kept outside the component so that every link button gets the same object on each render.
 */
const LINK_ICON = { widthIcon: 24, heightIcon: 14.4 };

const styles = StyleSheet.create({ card: { gap: THEME_SPACE.md } });
