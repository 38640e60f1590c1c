/*
 * Puts together the whole page of one event from the route's parameters and the record that
 * useFight loads. Until the matching record is there, the parameters stand in for it, so poster,
 * title and controls work at once while AbsentFight reports the known facts or the problem. Parts
 * that need the full record wait for it; chat and comments also appear when loading failed, but
 * not when the event doesn't exist. One set of controls, made from whichever record is shown,
 * supplies the phase flags and handlers to the sections.
 */
import { useEffect, useMemo, useRef, type ComponentRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { ButtonShare } from '@/components/buttons';
import { RefreshControl } from '@/components/processing';
import { ShowPerformanceComponent } from '@/components/ShowPerformanceComponent';
import { Title } from '@/components/titles';
import { CommentsScrollView } from '@/comments/CommentsScrollView';
import { CommentsSection } from '@/comments/CommentsSection';
import { useAdminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useGoBack } from '@/core/hooks';
import { useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { isSameRecord } from '@/core/utils';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { BoxersUndercard } from '../fightCard/BoxersUndercard';
import { parseUndercardInfo } from '../fightCard/parseUndercardInfo';
import { AboutThisFight } from './AboutThisFight';
import { AbsentFight } from './AbsentFight';
import { ButtonsCard } from './ButtonsCard';
import { EventLiveChat } from './EventLiveChat';
import { EventNews } from '../EventNews';
import { EventVideos } from './EventVideos';
import { FightImageData } from './FightImageData';
import { FightYoutubeModal } from '../FightYoutubeModal';
import { FullCardInformation } from './FullCardInformation';
import { EventPageSlot, hasEventPageSlot } from '../eventPageSlots';
import { createFightParamsExtend } from '../fightParams';
import { FollowedResults } from '../results/useFollowedResults';
import { useControls } from '../useControls';
import { useFight } from './useFight';
import { useVotesVisible } from './useVotesVisible';

/** The page of one event. It opens with what its caller knew and fills in once the whole event is there. */
export function Fight() {
  const { params } = useAppRoute<'Fight'>();
  // Memoised so that useFight and the comparison below get the same object until the route's
  // parameters change.
  const asked = useMemo(() => createFightParamsExtend(params), [params]);
  const { key, fight, isLoading, isMissing, hasFailed, onRefresh } = useFight(asked);
  // A record that belongs to a different event than the one asked for counts as not loaded, so
  // after a change of parameters the previous event's details can't appear under the new one.
  const loaded = fight && isSameRecord(asked, fight) ? fight : undefined;
  const shown = loaded ?? asked;
  // Whatever stood here before the event came would move down under a finger.
  const hasRest = Boolean(loaded) || (hasFailed && !isMissing);
  const { uuid, title, image_data, start_at, finish_at, postponed } = shown;

  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null);
  // Built from the shown record, so the phase flags already follow the caller's dates and are
  // worked out again from the loaded ones.
  const controls = useControls(shown, 'single');
  const { isEventNow, isPastEvent, isPastFinishEvent, watchYoutube, onCloseWatchYoutube } = controls;
  const votesVisible = useVotesVisible(controls, start_at);
  // Decides which section closes the stack of cards: the comments get cardBottom when this is on,
  // the description when it is off.
  const isComments = useAdminKeySelector('isComments');
  // The poll needs the admin flag, something registered for its slot, and a loaded event with a
  // uuid. The same value tells ButtonsCard whether it is the bottom card, so the two must not be
  // decided separately.
  const isEventPoll = useAdminKeySelector('isEventPoll') && hasEventPageSlot('polls') && Boolean(loaded && uuid);
  // Parsed again only when the text itself changes, which spares the undercard new data on
  // unrelated renders.
  const undercard = useMemo(() => parseUndercardInfo(loaded?.undercard_information), [loaded?.undercard_information]);

  useGoBack();
  // A link to the event that somebody reads leaves them where they are.
  useEffect(() => scrollRef.current?.scrollTo({ y: 0, animated: false }), [key]);
  // The title comes from the shown record, so the opening is logged again if the loaded title
  // differs from the one the caller passed.
  useEffect(() => analytics.log('fight_open', { name: title }), [title]);
  // Also runs when the event passes into the past while the page is open, logging the second name
  // then.
  useEffect(
    () => analytics.log(isPastEvent ? 'past_event_open' : 'upcoming_event_open', { title }),
    [title, isPastEvent],
  );

  // Built once and placed in one of two spots: above the videos while the event isn't past, and
  // below the poll afterwards, where the recordings and results come first.
  const information = loaded ? (
    <FullCardInformation
      networks={loaded.networks}
      mainNetworkAlias={loaded.main_network_alias}
      location={loaded.location}
    />
  ) : null;

  // Sections with state of their own carry the uuid in their key. Moving to another event on the
  // same screen therefore mounts them afresh, and things like an opened description or the chat's
  // memory of having been live don't carry over. The prefixes keep the keys of these siblings
  // apart, since several use the same uuid.
  return (
    <View {...testBox('fight_screen', title)} style={styles.screen}>
      <Title title={t('fight.title')} rightChildren={<ButtonShare disabled={isMissing} onPress={controls.onShare} />} />
      <CommentsScrollView
        ref={scrollRef}
        adUnitId="event"
        name="Fight"
        uuid={uuid}
        commentsCollection="comments"
        refreshControl={<RefreshControl refreshing={isLoading} onRefresh={onRefresh} />}
      >
        <FightImageData
          image_data={image_data}
          title={title}
          isEventNow={isEventNow}
          isPostponed={postponed === 1}
          loading={isLoading}
        />
        {loaded ? null : (
          <AbsentFight
            key={`absent ${key}`}
            // Without a picture its name stands above.
            title={image_data ? title : undefined}
            startAt={params?.start_at}
            location={asked.location}
            isPast={isPastFinishEvent}
            isMissing={isMissing}
            hasFailed={hasFailed}
            onRetry={onRefresh}
          />
        )}
        {isPastEvent ? null : information}
        <EventVideos
          videos={loaded?.videos}
          includePastReplays={isPastFinishEvent}
          fullFightUrl={loaded?.full_fight_url}
          watchHighlightsUrl={loaded?.watch_highlights_url}
          fullCardHighlightUrl={loaded?.full_card_highlight_url}
          onWatchFullFight={controls.onWatchFullFight}
          onWatchHighlights={controls.onWatchHighlights}
          onWatchFullCardHighlight={controls.onWatchFullCardHighlight}
        />
        {loaded?.undercard_information ? (
          <BoxersUndercard
            key={`card ${uuid}`}
            data={undercard}
            scrollRef={scrollRef}
            cardBoxers={loaded.cardBoxers}
            startAt={start_at}
            showBoutLive={isEventNow}
            isPastFinishEvent={isPastFinishEvent}
          />
        ) : null}
        {loaded ? <FollowedResults event={loaded} /> : null}
        {loaded ? (
          <ButtonsCard
            fight={loaded}
            controls={controls}
            params={asked}
            findPlaces={params?.findPlaces !== false}
            cardBottom={!isEventPoll}
          />
        ) : null}
        {hasRest ? (
          <EventLiveChat
            key={`chat ${uuid}`}
            title={title}
            idCollection={uuid}
            finishAt={finish_at}
            isEventNow={isEventNow}
            isPastFinishEvent={isPastFinishEvent}
          />
        ) : null}
        {isEventPoll ? (
          <View {...testBox('fight_voted')}>
            <EventPageSlot
              key={uuid}
              name="polls"
              id={uuid}
              quizzesFight={loaded?.quizzes}
              votesVisible={votesVisible}
              titleVisibility
              isFromNews={false}
              cardBottom={!isPastEvent}
            />
          </View>
        ) : null}
        {isPastEvent ? information : null}
        <AboutThisFight
          key={`about ${uuid}`}
          description={loaded?.description}
          eventName={title}
          cardBottom={!isComments}
        />
        <FightYoutubeModal
          visible={watchYoutube !== null}
          title={watchYoutube?.title}
          url={watchYoutube?.url}
          onPressOutside={onCloseWatchYoutube}
        />
        {uuid && hasRest ? (
          <ShowPerformanceComponent key={`comments ${uuid}`} interactions={2}>
            <CommentsSection idCollection={uuid} title={title} source="fight" cardBottom={isComments} />
          </ShowPerformanceComponent>
        ) : null}
        <ShowPerformanceComponent key={`news ${uuid}`} enabled={Boolean(loaded)} interactions={4}>
          <EventNews entityTitle={title} posts={loaded?.posts} postsTitle={t('fight.eventNews.posts')} />
        </ShowPerformanceComponent>
      </CommentsScrollView>
    </View>
  );
}

/**
 * The screen fills the space it is given, which leaves the scroll view a bounded height to scroll
 * in.
 */
const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({ screen: { backgroundColor: background, flex: 1 } }),
);
