import { memo } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { Button } from '@/components/buttons';
import { testID, useTheme } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { AnimH5 } from '@/theme/texts';

type Common = { disabled?: boolean; style?: StyleProp<ViewStyle> };

/** The tags of a post. */
export function BlockCategories({ categories, disabled, style }: Common & { categories?: string[] }) {
  if (!categories?.length) return null;
  return (
    <View {...testID('block_categories')} accessible={false} style={[styles.row, style]}>
      {categories.map((category, index) => (
        <BlockCategory key={`${index} ${category}`} category={category} disabled={disabled} />
      ))}
    </View>
  );
}

export const BlockCategory = memo(function BlockCategory({ category, disabled }: Common & { category: string }) {
  const { blockCategory, blockCategoryDisabled } = useTheme().theme;
  if (!category) return null;
  return (
    <Button
      disabled={disabled}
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

const styles = StyleSheet.create({
  row: { flexDirection: 'row', flexWrap: 'wrap', rowGap: THEME_SPACE.md, columnGap: THEME_SPACE.sm, marginTop: 8 },
  chip: { borderRadius: 15, maxWidth: '100%' },
  content: { justifyContent: 'center', paddingHorizontal: THEME_SPACE.lg },
});
