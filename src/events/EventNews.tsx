import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlockListProvider } from '@/components/blocks';
import { Card, useCardWidth } from '@/components/Card';
import { SwitchTitles } from '@/components/SwitchTitles';
import { analytics } from '@/core/analytics';
import { useShowPerformanceComponent } from '@/core/hooks';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { byLatest, bySoonest, useEventsTime } from '@/services/lists';
import type { FightEvent, NewsData } from '@/services/records';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { FightItem } from './FightItem';
import { EventNewsItem } from './EventNewsItem';
import { SectionTitle } from '@/components/titles';

const SHOWN = 5;
const NO_EVENTS: FightEvent[] = [];

type EventNewsProps = {
  /** Whose events and posts these are, for the logs. */
  entityTitle: string;
  upcomingTitle?: string;
  pastTitle?: string;
  postsTitle?: string;
  events?: FightEvent[];
  posts?: NewsData[];
};

type Page =
  | { key: 'upcoming' | 'past'; title: string; events: FightEvent[] }
  | { key: 'news'; title: string; posts: NewsData[] };

/** Five are taken in the service's order and only then sorted. */
function splitEvents(events: FightEvent[], now: number): { upcoming: FightEvent[]; past: FightEvent[] } {
  const isOver = ({ finish_at }: FightEvent) => finish_at <= now;
  return {
    upcoming: events
      .filter((event) => !isOver(event))
      .slice(0, SHOWN)
      .sort(bySoonest),
    past: events.filter(isOver).slice(0, SHOWN).sort(byLatest),
  };
}

/** Short lists of somebody's next and last events and of posts about them. */
export function EventNews({ entityTitle, events = NO_EVENTS, posts = [], ...titles }: EventNewsProps) {
  const t = useTranslate();
  const width = useCardWidth();
  const { show } = useShowPerformanceComponent();
  const [chosen, setChosen] = useState<{ index: number; count: number }>();

  const { upcoming, past } = splitEvents(events, useEventsTime(events));
  const pages: Page[] = [
    { key: 'upcoming' as const, title: titles.upcomingTitle || t('eventNews.titles.upcoming'), events: upcoming },
    { key: 'past' as const, title: titles.pastTitle || t('eventNews.titles.past'), events: past },
  ].filter((page) => page.events.length > 0);
  if (posts.length > 0) {
    pages.push({
      key: 'news',
      title: titles.postsTitle || t('eventNews.titles.related'),
      posts: posts.slice(0, SHOWN),
    });
  }

  // Other tabs are other lists, so the choice among them starts anew at the last one.
  if (chosen && chosen.count !== pages.length) setChosen(undefined);
  const index = chosen?.count === pages.length ? chosen.index : pages.length - 1;
  const page = pages[index];
  if (!page || !show) return null;

  return (
    <>
      {pages.length === 1 ? (
        <SectionTitle id="event_news_title" title={page.title} />
      ) : (
        <SwitchTitles
          {...testBox('event_news_switch_titles')}
          titles={pages}
          checked={index}
          action="before"
          onChange={(next) => setChosen({ index: next, count: pages.length })}
          style={[styles.switch, { width }]}
        />
      )}
      <Card {...testBox('event_news_content')} style={styles.card}>
        <View {...testBox('event_news_pages')} style={styles.pages}>
          {page.key === 'news' ? (
            <PostsPage posts={page.posts} entityTitle={entityTitle} />
          ) : (
            <EventsPage kind={page.key} events={page.events} entityTitle={entityTitle} />
          )}
        </View>
      </Card>
    </>
  );
}

function EventsPage({
  kind,
  events,
  entityTitle,
}: {
  kind: 'upcoming' | 'past';
  events: FightEvent[];
  entityTitle: string;
}) {
  const navigation = useAppNavigation();
  const open = (fight: FightEvent) => {
    navigation.navigate('Fight', fight);
    analytics.log(`event_${kind}_open`, { title: entityTitle });
  };
  return (
    <View {...testBox(`event_news_${kind}`)} style={styles.events}>
      {events.map((fight) => (
        <FightItem key={fight.id} compact fight={fight} buttonsVisible={false} style={styles.event} onPress={open} />
      ))}
    </View>
  );
}

function PostsPage({ posts, entityTitle }: { posts: NewsData[]; entityTitle: string }) {
  const navigation = useAppNavigation();
  const open = (post: NewsData) => {
    navigation.navigate('News', post);
    analytics.log('event_news_open', { title: entityTitle });
    analytics.log('events_page_eventsnews_tap');
  };
  return (
    <BlockListProvider>
      <View {...testBox('event_news_posts')} style={styles.posts}>
        {posts.map((post) => (
          <EventNewsItem key={post.attributes.id} attributes={post.attributes} onPress={() => open(post)} />
        ))}
      </View>
    </BlockListProvider>
  );
}

const styles = StyleSheet.create({
  switch: { alignSelf: 'center', marginTop: THEME_SPACE.xl },
  card: { paddingHorizontal: 0 },
  pages: { overflow: 'hidden', paddingHorizontal: THEME_SPACE.xl },
  events: { gap: THEME_SPACE.sm },
  // The frame of a live event lies around what lines up with the other rows.
  event: { backgroundColor: 'transparent', marginBottom: 0, marginHorizontal: -10, paddingHorizontal: 8 },
  posts: { gap: THEME_SPACE.xl },
});
