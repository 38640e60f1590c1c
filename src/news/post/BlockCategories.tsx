/*
 * Draws a post's tags as chips in a horizontally sliding row, or nothing when there are none. The
 * row hands its `disabled` flag down to each chip, which picks its background and button behaviour
 * from it.
 */
import { memo } from 'react';
import { ScrollView, StyleSheet, type StyleProp, type ViewStyle } from 'react-native';
import { Button } from '@/components/buttons';
import { noButton } from '@/platform/noButton';
import { useTheme } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { AnimH5 } from '@/theme/texts';

type Common = { disabled?: boolean; style?: StyleProp<ViewStyle> };

/** The tags of a post, in one row that slides: a second one would push away the text below when they come. */
export function BlockCategories({ categories, disabled, style }: Common & { categories?: string[] }) {
  // Covers both an unknown list and an empty one, so no empty row takes up its top margin.
  if (!categories?.length) return null;
  return (
    <ScrollView
      testID="block_categories"
      accessible={false}
      horizontal
      showsHorizontalScrollIndicator={false}
      style={[styles.row, style]}
      contentContainerStyle={styles.tags}
    >
      {categories.map((category, index) => (
        <BlockCategory key={`${index} ${category}`} category={category} disabled={disabled} />
      ))}
    </ScrollView>
  );
}

/**
 * Memoized on plain props, so chips stay as they are when the row is drawn again with the same
 * tags. An empty tag draws nothing.
 */
export const BlockCategory = memo(function BlockCategory({ category, disabled }: Common & { category: string }) {
  // Only the background differs for a disabled chip; the title colour comes from `blockCategory`
  // either way.
  const { blockCategory, blockCategoryDisabled } = useTheme().theme;
  if (!category) return null;
  return (
    <Button
      {...(disabled && noButton)}
      heightButton={30}
      backgroundColors={(disabled ? blockCategoryDisabled : blockCategory).background}
      containerStyle={styles.chip}
      style={styles.content}
      useNativeDriver={false}
    >
      {({ animPress, crtColor }) => (
        <AnimH5 numberOfLines={1} style={{ color: crtColor(animPress, blockCategory.title) }}>
          {category}
        </AnimH5>
      )}
    </Button>
  );
});

/**
 * The chip's radius is half its height of 30. Together with the row's margin of 8 that makes 38,
 * the height News.tsx holds for the tags, so these numbers must change together. Without
 * `flexGrow: 0` the ScrollView would stretch into free space.
 */
const styles = StyleSheet.create({
  row: { flexGrow: 0, marginTop: 8 },
  tags: { columnGap: THEME_SPACE.sm },
  chip: { borderRadius: 15 },
  content: { justifyContent: 'center', paddingHorizontal: THEME_SPACE.lg },
});
