import { FlatList, StyleSheet, View, type FlatListProps } from 'react-native';
import { SplitWithTitle } from '@/components/dividers';
import { useTranslate } from '@/core/shared/text';
import type { NewsData } from '@/services/records';
import { testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { FeedColumn } from './FeedColumn';
import { NewsItemFeatured } from './NewsItemFeatured';

const SECTION_GAP = 36;
const TITLE_GAP = 10;

type NewsFeaturedListProps = Pick<FlatListProps<NewsData>, 'viewabilityConfig' | 'onViewableItemsChanged'> & {
  data: NewsData[];
  onPress: (post: NewsData) => void;
};

/** The row of featured posts, and the title of what follows it. */
export function NewsFeaturedList({ data, onPress, ...viewability }: NewsFeaturedListProps) {
  const t = useTranslate();
  return (
    <View {...testID('news_featured')} style={styles.list}>
      <SplitWithTitle variant="plain" title={t('news.featured')} style={styles.title} />
      <FlatList
        horizontal
        showsHorizontalScrollIndicator={false}
        data={data}
        keyExtractor={({ attributes }, index) => `${attributes.uuid}_${index}`}
        renderItem={({ item }) => <NewsItemFeatured post={item} onPress={onPress} />}
        contentContainerStyle={styles.row}
        {...viewability}
      />
      <FeedColumn>
        <SplitWithTitle variant="plain" title={t('news.all')} style={[styles.title, styles.feedTitle]} />
      </FeedColumn>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { marginTop: SECTION_GAP, marginBottom: TITLE_GAP },
  title: { marginHorizontal: THEME_SPACE.xl },
  row: { marginTop: TITLE_GAP, paddingHorizontal: THEME_SPACE.xl, gap: THEME_SPACE.xl },
  feedTitle: { marginTop: SECTION_GAP },
});
