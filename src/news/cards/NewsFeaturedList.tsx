/*
 * Draws the featured posts as a sideways row between two headings, the second of which introduces
 * the feed below. The feed's list uses it as part of its header and passes in its own viewability
 * settings, so that both lists report what was seen to the same place.
 */
import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native';
import { SplitWithTitle } from '@/components/dividers';
import { useSectionInset } from '@/components/Section';
import { useTranslate } from '@/core/shared/text';
import type { NewsData } from '@/services/records';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { NewsItemFeatured } from './NewsItemFeatured';

const SECTION_GAP = 36;
const TITLE_GAP = 10;

/**
 * Both must keep their identity between draws, as FlatList doesn't support changing them while it
 * is mounted.
 */
type NewsFeaturedListProps = Pick<FlatListProps<NewsData>, 'viewabilityConfig' | 'onViewableItemsChanged'> & {
  data: NewsData[];
  onPress: (post: NewsData) => void;
};

/** The row of featured posts, and the title of what follows it. */
export function NewsFeaturedList({ data, onPress, ...viewability }: NewsFeaturedListProps) {
  const t = useTranslate();
  // The headings take the inset as a margin, but the row takes it as padding of its content. The
  // first card lines up with the headings, yet cards can scroll to the edge of the row.
  const inset = useSectionInset();
  return (
    <View {...testBox('news_featured')} style={styles.list}>
      <SplitWithTitle variant="plain" title={t('news.featured')} style={{ marginHorizontal: inset }} />
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        data={data}
        keyExtractor={({ attributes }) => String(attributes.id)}
        renderItem={({ item }) => <NewsItemFeatured post={item} onPress={onPress} />}
        contentContainerStyle={[styles.row, { paddingHorizontal: inset }]}
        {...viewability}
      />
      <SplitWithTitle
        variant="plain"
        title={t('news.all')}
        style={{ marginTop: SECTION_GAP, marginHorizontal: inset }}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { marginTop: SECTION_GAP, marginBottom: TITLE_GAP },
  row: { marginTop: TITLE_GAP, gap: THEME_SPACE.xl },
});
