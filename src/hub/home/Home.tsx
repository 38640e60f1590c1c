/*
 * Lays out the home page as a column of sections that appear step by step, from the videos at step
 * 0 to products and places at step 7. `useHomeQueries` supplies the data, `useReveal` derives a
 * due level from it, and `useStepByStep` yields the level that the page goes by. `turn` translates
 * that level into the props by which a section decides whether to show itself. A section that
 * misses its turn stays hidden until it can come without moving what is being read, and scrolling
 * tells it when to check.
 */
import { useAtomValue } from 'jotai';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { HomeGeneralChat } from '@/chat/HomeGeneralChat';
import { ProcessingDots, RefreshControl } from '@/components/processing';
import { useIsChosenTab } from '@/components/screens/TabFrame';
import { useBackHandlerClose } from '@/core/hooks';
import { useEventEmitter } from '@/core/hooks/useEventEmitter';
import { isTabletState, tabBarInsetsState } from '@/core/shared/layout';
import { useTranslate } from '@/core/shared/text';
import { MemorableEvents } from '@/events/MemorableEvents';
import { HomeProducts } from '@/shop/HomeProducts';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { HomeBoxers } from './boxers/HomeBoxers';
import { HomeEvents } from './events/HomeEvents';
import { HomeHeader } from './HomeHeader';
import { HomeStories, pickStories } from './news/HomeStories';
import { HomePlaces } from './places/HomePlaces';
import { PollOfTheDay } from './poll/PollOfTheDay';
import { InTurn } from './Reveal';
import { useStepByStep } from './reveal';
import { HomeLiveYoutube } from './tv/HomeLiveYoutube';
import { useTv } from './tv/useTv';
import { useHomeQueries } from './useHomeQueries';
import { useReveal } from './useReveal';
import { useWidgetSnapshot } from './useWidgetSnapshot';

/**
 * The last step. Products and places are mounted when the level reaches it, and the dots at the
 * foot of the page go away.
 */
const LAST_LEVEL = 7;
/** Scrolled further, most of the videos is out of sight. */
const TOP = 160;
/**
 * Index 0 lets any child of the scroll view serve as the anchor that keeps its place when content
 * above it changes size.
 */
const KEEP_PLACE = { minIndexForVisible: 0 };

/** Over the page, so that the videos don't move it when they come. */
const FirstLoading = () => (
  <View style={[StyleSheet.absoluteFill, styles.center]}>
    <ProcessingDots />
  </View>
);

/** What's on and what's new, at one look. */
export function Home() {
  const t = useTranslate();
  const { screen } = useThemeStyles(themeStyles);
  const isTablet = useAtomValue(isTabletState);
  const { tabBarOffsetWithoutBannerHeight } = useAtomValue(tabBarInsetsState);
  useBackHandlerClose();

  const home = useHomeQueries();
  const { upcoming, polls, featuredEvents, featuredNews } = home;
  const isChosen = useIsChosenTab();
  // The rest, `on`, holds the callbacks by which chat and poll report back to `useReveal`.
  const { level: dueLevel, isWaitingForVotes, isWaitingForProducts, ...on } = useReveal(home);
  const level = useStepByStep(dueLevel, isChosen);
  const scrolled = useEventEmitter();
  // On a hidden tab or during a refresh, a late section may come at once, even within the window.
  const mayMove = !isChosen || home.isRefreshing;
  // At level 3, step 2 is due and passed, step 3 is due but not passed, and step 4 is neither. A
  // section is held back only once it is passed, so the one whose turn it is shows even while it
  // is awaited.
  const turn = (step: number, isAwaited?: boolean) => ({
    isDue: level >= step,
    isPassed: level > step,
    isAwaited,
    mayMove,
    scrolled,
  });
  const tv = useTv(home.settings.data);
  const { stories, others } = pickStories(featuredNews.featuredNews, home.news.data ?? []);
  // Gates the autoplay of the videos and lets a live fight push in while the reader is still at
  // the top.
  const [isTopSeen, setTopSeen] = useState(true);
  useWidgetSnapshot(upcoming.data, featuredNews.featuredNews[0]);

  return (
    <View {...testBox('home')} style={screen}>
      <HomeHeader />
      <ScrollView
        testID="home_scroll"
        scrollEventThrottle={100}
        maintainVisibleContentPosition={KEEP_PLACE}
        onScroll={({ nativeEvent }) => {
          // An offset of 159 still counts as the top, 160 doesn't. Setting the same boolean again
          // changes nothing, so scrolling on within either range brings no new state.
          setTopSeen(nativeEvent.contentOffset.y < TOP);
          scrolled.emit();
        }}
        // What comes above moves the places below, too.
        onContentSizeChange={() => scrolled.emit()}
        refreshControl={<RefreshControl refreshing={home.isRefreshShown} onRefresh={() => void home.refresh()} />}
        contentContainerStyle={[styles.content, isTablet && { paddingBottom: tabBarOffsetWithoutBannerHeight }]}
      >
        <InTurn {...turn(0, home.settings.isPending)}>
          {tv ? <HomeLiveYoutube urls={tv.urls} autoplay={tv.autoplay && isTopSeen} /> : null}
        </InTurn>
        {level > 0 ? (
          <HomeEvents
            upcoming={upcoming.data ?? []}
            featured={featuredEvents.events}
            // A fight that runs is worth a move to who rests at the top.
            liveTurn={{ ...turn(1), mayMove: mayMove || isTopSeen }}
            majorTurn={turn(1)}
          />
        ) : null}
        {home.isRestDue ? (
          <InTurn {...turn(2)}>
            <HomeGeneralChat reportKey={home.apiModeKey} onLoadingChange={on.onChatLoadingChange} />
            <MemorableEvents refreshKey={home.refreshKey} />
          </InTurn>
        ) : null}
        <InTurn {...turn(3, isWaitingForVotes)}>
          {polls.data?.length ? <PollOfTheDay polls={polls.data} onSettled={on.onPollsSettled} /> : null}
        </InTurn>
        <InTurn {...turn(4, featuredNews.isLoading && stories.length === 0)}>
          {level >= 4 ? <HomeStories id="home_stories" title={t('home.stories')} stories={stories} /> : null}
        </InTurn>
        <InTurn {...turn(5, home.news.isPending)}>
          {level >= 5 ? <HomeStories id="home_news" title={t('home.otherNews')} stories={others} /> : null}
        </InTurn>
        <InTurn {...turn(6, home.soonBoxers.isPending)}>
          {level >= 6 ? <HomeBoxers boxers={home.soonBoxers.data ?? []} /> : null}
        </InTurn>
        {level === LAST_LEVEL ? (
          <>
            <InTurn {...turn(LAST_LEVEL, isWaitingForProducts)} isPassed={home.places.data !== undefined}>
              <HomeProducts refreshKey={home.refreshKey} />
            </InTurn>
            <HomePlaces places={home.places.data ?? []} upcoming={upcoming.data ?? []} />
          </>
        ) : null}
        {level > 0 && level < LAST_LEVEL && level !== 2 ? <ProcessingDots key={level} style={styles.more} /> : null}
      </ScrollView>
      {level === 0 ? <FirstLoading /> : null}
    </View>
  );
}

/**
 * `pointerEvents: 'none'` lets touches through the loading overlay to the page below it.
 */
const styles = StyleSheet.create({
  content: { paddingTop: 8 },
  center: { alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
  more: { alignSelf: 'center', marginBottom: 36 },
});

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({ screen: { backgroundColor: background, flex: 1 } }),
);
