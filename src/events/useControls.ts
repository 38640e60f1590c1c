/*
 * Gives the page of an event its actions: tickets, watching, recordings, the place on a map and
 * scorecards, added to those from useControlsList. Each link passes through normalizeWatchVideoUrl
 * first, and without a result the press does nothing, not even log. A watch or recording link that
 * isYoutubeFrame accepts is put into watchYoutube for the page to show; other links leave through
 * openURL, after which a push topic is turned on.
 */
import { useState } from 'react';
import { analytics } from '@/core/analytics';
import { logError } from '@/core/crashLog';
import { useAd } from '@/core/shared/adContext';
import { useAppNavigation } from '@/core/shared/navigation';
import { normalizeWatchVideoUrl, showLocation } from '@/core/utils';
import { keepTopic } from '@/notifications/useTopic';
import { openURL } from '@/platform/linking';
import { isYoutubeFrame } from '@/services/content/youtube';
import type { FightEvent } from '@/services/records';
import { useControlsList, type ControlsMode } from './useControlsList';

type WatchYoutube = { title: string; url: string };

/** What each kind of recording logs, and the push topic that a press turns on. */
const RECORDINGS = {
  fullFight: {
    field: 'full_fight_url',
    state: 'state_full_fight_tap_active',
    tap: 'watch_full_fight',
    caption: 'WATCH FULL FIGHT',
    returnAd: undefined,
    topic: 'watchFullFight',
    warnings: ['open full fight url failed', 'watchFullFight topic failed'],
  },
  highlights: {
    field: 'watch_highlights_url',
    state: 'state_watch_highlights_tap_active',
    tap: 'watch_highlights',
    caption: 'WATCH HIGHLIGHTS',
    returnAd: 'highlights',
    // Spelled as the sender of the messages spells it.
    topic: 'watchHightLights',
    warnings: ['open highlights url failed', 'watchHighlights topic failed'],
  },
  fullCardHighlight: {
    field: 'full_card_highlight_url',
    state: 'state_full_fight_highlight_tap_active',
    tap: 'watch_full_card_highlight',
    caption: 'WATCH FULL FIGHT HIGHLIGHT',
    returnAd: undefined,
    topic: 'watchFullCardHighLight',
    warnings: ['open full card highlight url failed', 'watchFullCardHighlight topic failed'],
  },
} as const;

/** What the page of an event can do with it: a card's actions and the page's own. */
export function useControls(event: FightEvent, mode: ControlsMode = 'single') {
  const { title, location } = event;
  const controls = useControlsList(event, mode);
  const { ad, setIsBackAction } = useAd();
  const navigation = useAppNavigation();
  const [watchYoutube, setWatchYoutube] = useState<WatchYoutube | null>(null);

  // Tickets go straight to openURL, with no YouTube case and no topic. A failed opening rejects
  // the returned promise, unlike in the handlers below.
  const onGetTickets = async () => {
    const url = normalizeWatchVideoUrl(event.tickets_url);
    if (!url) return;
    analytics.log('state_tickets_tap_active');
    analytics.log('get_tickets_tap', { title });
    setIsBackAction('get_tickets', true);
    await openURL(url);
  };

  const onWatchOnline = async () => {
    const url = normalizeWatchVideoUrl(event.watch_online_link);
    if (!url) return;
    analytics.log('state_watch_online_tap_active');
    analytics.log('how_to_watch_tap', { title });
    // The early return means that a video shown on the page marks no back action and turns on no
    // topic.
    if (isYoutubeFrame(url)) {
      setWatchYoutube({ title: 'WATCH FIGHT', url });
      return;
    }
    setIsBackAction('how_to_watch', true);
    // Not awaited, so the topic is kept without waiting for the link, and a failed opening is only
    // logged.
    openURL(url).catch(logError);
    await keepTopic('watchOnline', true);
  };

  // One path for the three recordings, driven by their row in RECORDINGS. For 'highlights' it
  // reads event.watch_highlights_url, logs state_watch_highlights_tap_active and then
  // watch_highlights, and either shows the video as WATCH HIGHLIGHTS or opens the link and keeps
  // the topic watchHightLights.
  const watchRecording = async (kind: keyof typeof RECORDINGS) => {
    const { field, state, tap, caption, returnAd, topic, warnings } = RECORDINGS[kind];
    const url = normalizeWatchVideoUrl(event[field]);
    if (!url) return;
    analytics.log(state);
    analytics.log(tap, { title });
    if (isYoutubeFrame(url)) {
      setWatchYoutube({ title: caption, url });
      return;
    }
    // Only highlights have a returnAd; the other two leave the back action as it was.
    if (returnAd) setIsBackAction(returnAd, true);
    // The catch turns a failed opening into a warning, so the topic is still kept afterwards.
    await openURL(url).catch((error: unknown) => console.warn(warnings[0], error));
    if (!(await keepTopic(topic, true))) console.warn(warnings[1]);
  };

  const onShowLocation = () => {
    if (!location) return;
    analytics.log('fight_press_location', { title });
    showLocation({ query: location }).catch(logError);
  };

  // Closing the player is the moment at which its ad is asked for; clearing watchYoutube doesn't
  // wait for the ad.
  const onCloseWatchYoutube = () => {
    ad.show('video_content');
    setWatchYoutube(null);
  };

  return {
    ...controls,
    onGetTickets,
    onWatchOnline,
    onWatchFullFight: () => watchRecording('fullFight'),
    onWatchHighlights: () => watchRecording('highlights'),
    onWatchFullCardHighlight: () => watchRecording('fullCardHighlight'),
    onShowLocation,
    watchYoutube,
    onCloseWatchYoutube,
    onPressMyScorecards: (fight: FightEvent, networkParams: FightEvent) =>
      navigation.navigate('MyScorecards', { fight, networkParams }),
  };
}

export type EventPageControls = ReturnType<typeof useControls>;
