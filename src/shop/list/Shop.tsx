/*
 * Draws the shop's product list: a switch between everything and sale items, a row of category
 * pills, and two columns of cards that load more as they are scrolled. The switch and the selected
 * category form the filter for useProducts; its answer fills the list and, through
 * useOfferedCategories, the pills. A selected category missing from a filled answer is dropped,
 * which changes the filter and so asks again without it.
 */
import { useAtom } from 'jotai';
import { useCallback, useEffect } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { List } from '@/components/List';
import { ProcessingDots, RefreshControl } from '@/components/processing';
import { SwitchTitles } from '@/components/SwitchTitles';
import { Title } from '@/components/titles';
import { UnderlineTabs } from '@/components/UnderlineTabs';
import { useGoBack } from '@/core/hooks';
import { useAppNavigation, useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { Product } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText } from '@/theme/texts';
import { ProductCard } from '../ProductCard';
import { shopOnSaleState } from '../state';
import { useOfferedCategories, useSelectedCategory } from './useCategory';
import { useProducts } from './useProducts';

/**
 * Ids of the other pills are the category names themselves, so this one must differ from every
 * name. onSelect turns it back into undefined, which means no category filter.
 */
const ALL = '__all__';
/**
 * Lies between the columns and under each row. The last row brings its own 12, so the list adds
 * only 24 - 12 = 12 below it.
 */
const GAP = 12;
const SIDE = THEME_SPACE.xxl;

export function Shop() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  const [onSale, setOnSale] = useAtom(shopOnSaleState);
  const [category, setCategory] = useSelectedCategory(useAppRoute<'Shop'>().params?.category);
  const { products, categories, ...list } = useProducts({ onSale, category });
  const offered = useOfferedCategories(categories, category);
  // Both side margins and one gap come off before halving. If SIDE were 20, a window of 375 would
  // give (375 - 40 - 12) / 2 = 161.5, floored to 161 so that the pair never outgrows the row.
  const width = Math.floor((useWindowDimensions().width - 2 * SIDE - GAP) / 2);
  useGoBack();

  // A list that is absent or empty proves nothing, so the selection stays. "Gear" is unknown
  // beside ["Shoes"], but not beside [] or undefined.
  const isUnknown = category !== undefined && Boolean(categories?.length) && !categories?.includes(category);
  // Without a dependency list this runs after each render. It comes to rest because clearing the
  // category makes isUnknown false.
  useEffect(() => {
    if (isUnknown) setCategory(undefined);
  });

  // Even indexes go to the left edge and odd ones to the right, which fits only while numColumns
  // is 2.
  const renderItem = useCallback(
    ({ item, index }: { item: Product; index: number }) => (
      <View style={index % 2 ? styles.right : styles.left}>
        <ProductCard product={item} width={width} onPress={() => navigation.navigate('Product', { slug: item.slug })} />
      </View>
    ),
    [navigation, styles, width],
  );
  const emptyText = t(list.hasFailed ? 'shop.error' : 'shop.empty');
  return (
    <View {...testBox('shop', t('shop.title'))} style={styles.screen}>
      <Title title={t('shop.title')} />
      <SwitchTitles
        titles={[t('shop.all'), t('shop.onSale')]}
        checked={onSale ? 1 : 0}
        duration={200}
        onChange={(index) => setOnSale(index === 1)}
        style={styles.switch}
      />
      {offered.length > 0 ? (
        <UnderlineTabs
          variant="pill"
          bar={false}
          tabs={[{ id: ALL, label: t('shop.all') }, ...offered.map((name) => ({ id: name, label: name }))]}
          selectedId={category !== undefined && offered.includes(category) ? category : ALL}
          onSelect={(id) => setCategory(id === ALL ? undefined : id)}
          style={styles.pills}
          contentContainerStyle={styles.pillsContent}
        />
      ) : null}
      <View style={styles.grid}>
        <List
          // Another choice begins at its top.
          key={`${onSale} ${category}`}
          testID="shop_products"
          data={products}
          numColumns={2}
          keyExtractor={keyOfProduct}
          renderItem={renderItem}
          onEndReached={list.onEndReached}
          onEndReachedThreshold={0.4}
          refreshControl={<RefreshControl refreshing={list.isRefreshing} onRefresh={list.onRefresh} />}
          contentContainerStyle={styles.content}
          ListEmptyComponent={
            list.isFirstLoad ? (
              <ProcessingDots style={styles.loading} />
            ) : (
              <BodyText {...testID('shop_message', emptyText)} style={styles.message}>
                {emptyText}
              </BodyText>
            )
          }
          ListFooterComponent={list.isFetchingNextPage ? <ProcessingDots style={styles.more} /> : null}
        />
      </View>
    </View>
  );
}

/**
 * An empty uuid falls back to the slug, the same identity by which useProducts sorts out repeated
 * products. Change both together, or keys may repeat.
 */
const keyOfProduct = ({ uuid, slug }: Product): string => uuid || slug;

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    switch: { marginHorizontal: 20, marginVertical: 4 },
    pills: { marginBottom: 2 },
    pillsContent: { paddingHorizontal: SIDE },
    grid: { flex: 1 },
    content: { paddingHorizontal: SIDE, paddingTop: 4, paddingBottom: 24 - GAP },
    left: { flexGrow: 1, alignItems: 'flex-start', paddingBottom: GAP },
    right: { flexGrow: 1, alignItems: 'flex-end', paddingBottom: GAP },
    loading: { alignSelf: 'center', marginTop: 48 },
    message: { marginTop: 48, opacity: 0.6, textAlign: 'center' },
    more: { alignSelf: 'center', marginVertical: 12 },
  }),
);
