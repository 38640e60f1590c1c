/*
 * Chooses which posts Home shows and draws one group of them as a titled section. `pickStories`
 * makes two lists without sorting, so the order it is given decides which posts count as the
 * newest. `HomeStories` draws one list; a tap on a row is logged first and then opens the post.
 */
import { StyleSheet, View } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { Section } from '@/components/Section';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { NewsData } from '@/services/records';
import { testBox } from '@/theme';
import { useSeeAll } from '../useSeeAll';
import { StoryRow } from './StoryRow';

/**
 * Holds for each list by itself. The others are compared with all featured posts, not only the
 * first three: of five featured ones, the last two appear in neither list.
 */
const SHOWN = 3;

/** The newest featured posts, and the newest of the others. */
export const pickStories = (featured: readonly NewsData[], news: readonly NewsData[]) => ({
  stories: featured.slice(0, SHOWN),
  others: news
    .filter(
      ({ attributes }) =>
        attributes.is_featured !== 1 && featured.every((post) => post.attributes.id !== attributes.id),
    )
    .slice(0, SHOWN),
});

type HomeStoriesProps = { id: string; title: string; stories: readonly NewsData[] };

/** A few posts; nothing without any. */
export function HomeStories({ id, title, stories }: HomeStoriesProps) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  const width = useCardWidth();
  const seeAll = useSeeAll('news', 'NewsList');
  // Stands below the hooks, as React needs the same hooks on each render, also when the list
  // becomes empty.
  if (stories.length === 0) return null;

  const open = (story: NewsData) => {
    analytics.log('home_news_tap', { title: story.attributes.title });
    navigation.navigate('News', story);
  };
  return (
    <Section {...testBox(id)} title={title} actionLabel={t('home.seeMore')} onSeeAll={seeAll}>
      <View style={[styles.rows, { width }]}>
        {stories.map((story) => (
          <StoryRow key={story.attributes.id} story={story} onPress={open} />
        ))}
      </View>
    </Section>
  );
}

const styles = StyleSheet.create({ rows: { alignSelf: 'center', gap: 10 } });
