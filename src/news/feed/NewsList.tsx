/*
 * Draws the feed: the featured row and the filter pills as the list's header, then the posts, then
 * an end that tells whether more is coming. Posts pass through three steps before they are drawn:
 * featured ones are taken out, the last ready answer is kept while another filter loads, and the
 * result is held while the reader is away from the top. A pull, a press on the tab and the app's
 * return share one refresh, and both lists share one tracker of views.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BlockList, EmptyScorecardsList, ListEnd } from '@/components/blocks';
import { HeaderSimple } from '@/components/HeaderSimple';
import { AdAbove } from '@/components/AdAbove';
import { type ListRef, scrollListToTop } from '@/components/List';
import { useProcessingRefresh, useProcessingRefreshControl } from '@/components/processing';
import { analytics } from '@/core/analytics';
import { useBackHandlerClose, useEventByAppActiveAfterDuration, useReadOn } from '@/core/hooks';
import { useLastReady } from '@/core/hooks/useLastReady';
import { serviceNow } from '@/core/serviceTime';
import { isTabletState, tabBarInsetsState } from '@/core/shared/layout';
import { useAppNavigation, useBottomRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { minute } from '@/core/times';
import { recountComments } from '@/likes/state';
import { useSetLastTimeNotifications } from '@/notifications/useSetLastTimeNotifications';
import type { NewsData } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { NewsFeaturedList } from '../cards/NewsFeaturedList';
import { NewsItem } from '../cards/NewsItem';
import { NewsTypePills } from '../cards/NewsTypePills';
import { useNewsLikesActive } from '../social/NewsLikesProvider';
import { useGetFeaturedNews } from '../useGetFeaturedNews';
import { useNewsFeedImpressionTracking } from './impressions';
import { NotificationsBell } from './NotificationsBell';
import { useGetNews, type NewsFilter } from './useGetNews';
import { useHeldPosts } from './useHeldPosts';
import { useIsAtTop } from './useIsAtTop';

/**
 * Gives a function that keeps its identity as long as the navigation does, so that renderItem
 * below and the cards' onPress stay the same between draws.
 */
function useOpenPost() {
  const navigation = useAppNavigation();
  return useCallback(
    (post: NewsData) => {
      analytics.logFixName(`news_${post.attributes.title}`);
      navigation.navigate('News', post);
    },
    [navigation],
  );
}

/** The feed of posts, below those that are featured. */
export function NewsList() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const listRef = useRef<ListRef<NewsData>>(null);
  // There are no params until the tab is pressed while open or something else navigates here with
  // them.
  const { scrollFeedToTop } = useBottomRoute<'NewsList'>().params ?? {};
  const [filter, setFilter] = useState<NewsFilter>('all');
  const openPost = useOpenPost();

  const featured = useGetFeaturedNews();
  const { refreshFeaturedNews } = featured;
  const list = useGetNews({ filter });
  const { news, isLoading, isAnswered, isError, hasNextPage, errorMessage, onEndReached, onRefresh } = list;
  const { isAtTop, contentOffsetY, onScroll } = useIsAtTop();
  // Filter, posts and hasNextPage travel as one value so that they are replaced together;
  // otherwise the old posts could be paired with the new filter. If all loaded posts are featured,
  // posts is empty although news isn't, and then the reading on below is asked for.
  const answer = useMemo(
    () => ({
      filter,
      posts: news.filter(({ attributes }) => attributes.is_featured !== 1),
      hasNextPage,
    }),
    [filter, news, hasNextPage],
  );
  // The featured ones stand above.
  useReadOn(isAnswered && answer.posts.length === 0, list);
  // They stay until another filter's posts are there, or nobody tries to get those any more.
  const shown = useLastReady(answer, isAnswered || isError);
  // Takes shown.filter and not filter, because right after a pill is pressed the posts on display
  // still belong to the previous one.
  const blocks = useHeldPosts(shown.posts, !isAtTop, shown.filter);
  // A post that two filters have isn't held in place between them, so the pills stay where they were pressed.
  const keyOfPost = useCallback(({ attributes }: NewsData) => `${shown.filter} ${attributes.id}`, [shown.filter]);
  // The key is constant, as the pills don't change which posts are featured.
  const featuredNews = useHeldPosts(featured.featuredNews, !isAtTop, 'featured');
  const loading = isLoading || featured.isLoading;
  // Goes from false to true and never back, so a later refresh or change of filter doesn't replace
  // the list with the waiting page and lose the reader's place. It is set while drawing, which
  // React allows for a component's own state; the check of !isReady keeps that from repeating
  // forever.
  const [isReady, setReady] = useState(false);
  // The first draw of the list waits for the featured posts too, since a row appearing later would
  // push the feed down. Those already at hand suffice, even while they are loaded anew.
  const isFeaturedKnown = !featured.isLoading || featured.featuredNews.length > 0;
  // With an error there is nothing more to wait for than a pull.
  if (!isReady && ((!isLoading && isFeaturedKnown) || errorMessage)) setReady(true);

  // Both requests run side by side, and the promise settles well only after both have, so a pull
  // isn't over when just one list is new.
  const refreshAll = useCallback(async () => {
    recountComments();
    await Promise.all([onRefresh(), refreshFeaturedNews()]);
  }, [onRefresh, refreshFeaturedNews]);
  useEventByAppActiveAfterDuration({ duration: minute, onEvent: refreshAll });
  // Does nothing on the first draw without params. refreshAll is deliberately not a dependency:
  // when it changed, for instance along with onRefresh, the feed would jump to the top and reload
  // without a press.
  useEffect(() => {
    if (scrollFeedToTop === undefined) return;
    void scrollListToTop(listRef.current);
    void refreshAll();
    // Each press of the tab brings a new time.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [scrollFeedToTop]);

  useBackHandlerClose();
  useNewsLikesActive(news.length > 0);
  const setLastTime = useSetLastTimeNotifications('news');
  // The inner useCallback is needed: with a new function on each draw the effect would run again
  // while the screen is focused, and news_open would be logged many times for one visit.
  useFocusEffect(
    useCallback(() => {
      analytics.log('news_open');
      setLastTime(new Date(serviceNow()));
    }, [setLastTime]),
  );

  // One tracker serves the featured row and the feed, so a post seen in both isn't counted twice.
  const { viewabilityConfig, onViewableItemsChanged, trackImpression } = useNewsFeedImpressionTracking();
  // Counts the first post of each list without waiting for the list to report it. Running again
  // with the same first post does no harm, and neither does an empty list, whose first element is
  // undefined.
  useEffect(() => {
    trackImpression(featuredNews[0]);
    trackImpression(blocks[0]);
  }, [trackImpression, featuredNews, blocks]);

  const { refreshControl } = useProcessingRefreshControl({ onRefresh: refreshAll, progressViewOffset: 0 });
  const { processing } = useProcessingRefresh({
    // An empty feed says itself that it loads.
    loading: loading && blocks.length > 0,
    contentOffsetY,
    processingTop: -30,
    processingBottom: 0,
    offset: 0,
  });

  // Serves the phone and the tablet layout alike. The item is spread into props, so NewsItem
  // compares attributes and relations.
  const renderItem = useCallback(
    ({ item }: { item: NewsData }) => <NewsItem {...item} onPress={openPost} />,
    [openPost],
  );
  // Used for the page before the list is ready and for the list's end while more posts may come.
  // At the end an error message takes precedence over it.
  const waiting = t('section.errors.wait');
  return (
    <View {...testBox('news_list')} style={styles.screen}>
      <HeaderSimple logoTitle={t('newsList.title')} rightChildren={<NotificationsBell />} />
      <AdAbove
        unitId="news"
        getOffset={() => listRef.current?.getAbsoluteLastScrollOffset()}
        scrollTo={(offset) => listRef.current?.scrollToOffset({ offset, animated: false })}
      />
      {isReady ? (
        <BlockList
          ref={listRef}
          blocks={blocks}
          keyExtractor={keyOfPost}
          renderItem={renderItem}
          renderItemTablet={renderItem}
          onEndReached={onEndReached}
          onScroll={onScroll}
          viewabilityConfig={viewabilityConfig}
          onViewableItemsChanged={onViewableItemsChanged}
          refreshControl={refreshControl}
          ListHeaderComponent={
            <>
              {featuredNews.length > 0 ? (
                <NewsFeaturedList
                  data={featuredNews}
                  onPress={openPost}
                  viewabilityConfig={viewabilityConfig}
                  onViewableItemsChanged={onViewableItemsChanged}
                />
              ) : (
                <View style={styles.noFeatured} />
              )}
              <NewsTypePills value={filter} onChange={setFilter} />
            </>
          }
          ListFooterComponent={
            <NewsListEnd
              text={errorMessage ?? (shown.hasNextPage || isLoading ? waiting : t('newsList.end'))}
              // With nothing above it the pills would run from the finger.
              isHigh={blocks.length === 0 && !isAtTop}
            />
          }
        >
          {({ scroll, scrollTablet }) => (
            <View style={styles.feed}>
              {processing}
              {scroll}
              {scrollTablet}
            </View>
          )}
        </BlockList>
      ) : (
        <EmptyScorecardsList text={waiting} />
      )}
    </View>
  );
}

/**
 * With isHigh the end is at least as tall as the window. If a filter without posts is chosen while
 * scrolled down, the content would otherwise become too short for the current offset and the list
 * would jump.
 */
function NewsListEnd({ text, isHigh }: { text: string; isHigh: boolean }) {
  const isTablet = useAtomValue(isTabletState);
  // Added to the space at the bottom on tablets only: an offset of 60 gives 8 + 60 = 68 there, and
  // 8 on a phone.
  const { tabBarOffsetWithoutBannerHeight } = useAtomValue(tabBarInsetsState);
  const { height } = useWindowDimensions();
  return (
    <View style={isHigh && { minHeight: height }}>
      <ListEnd {...testBox('news_end', text)} icon={icons.NewsTab} text={text} />
      <View style={{ height: 8 + (isTablet ? tabBarOffsetWithoutBannerHeight : 0) }} />
    </View>
  );
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    feed: { flex: 1, overflow: 'hidden' },
    noFeatured: { height: space.lg },
  }),
);
