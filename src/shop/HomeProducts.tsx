import { useEffect, useRef } from 'react';
import { Pressable, ScrollView, StyleSheet, View } from 'react-native';
import { SplitWithTitle } from '@/components/dividers';
import { homeActionColor } from '@/components/homeActionColor';
import { useAdminApiMode } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useQueryItem } from '@/core/hooks';
import { HOME_SECTION_GAP, HOME_TITLE_GAP } from '@/core/shared/homeLayout';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { api } from '@/services/api';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { SmallText } from '@/theme/texts';
import { ProductCard } from './ProductCard';

const SHOWN = 8;
const CARD_WIDTH = 148;

/** The shop on the Home tab; nothing while there are no products. Each new `refreshKey` asks for them again. */
export function HomeProducts({ refreshKey = 0 }: { refreshKey?: number }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  const mode = useAdminApiMode();
  const { stage, local, vultr } = mode;
  const { data: products = [], onRefresh } = useQueryItem(['home-products', stage, local, vultr], {
    getFetch: async ({ signal, refreshing }) => {
      const page = await api.products({ home: true, limit: SHOWN }, mode, { refreshing, abortController: { signal } });
      return page.products;
    },
  });
  const lastKey = useRef(refreshKey);
  useEffect(() => {
    if (lastKey.current === refreshKey) return;
    lastKey.current = refreshKey;
    void onRefresh();
  }, [refreshKey, onRefresh]);

  if (products.length === 0) return null;
  const openShop = () => {
    analytics.log('home_shop_tap', { action: 'see_all' });
    analytics.log('home_see_all_tap', { section: 'shop' });
    navigation.navigate('Shop');
  };
  const openProduct = (slug: string) => {
    analytics.log('home_shop_tap', { action: 'product', slug });
    navigation.navigate('Product', { slug });
  };
  return (
    <View {...testID('home_products', t('home.shop'))} style={styles.section}>
      <View style={styles.head}>
        <SplitWithTitle variant="plain" numberOfLines={1} title={t('home.shop')} style={styles.title} />
        <Pressable
          {...testID('home_products_all', t('home.seeAllProducts'))}
          role="link"
          hitSlop={8}
          onPress={openShop}
        >
          <SmallText numberOfLines={1} style={styles.link}>
            {t('home.seeAllProducts')}
          </SmallText>
        </Pressable>
      </View>
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.rail}>
        {products.map((product) => (
          <ProductCard
            key={product.uuid || product.slug}
            product={product}
            width={CARD_WIDTH}
            onPress={() => openProduct(product.slug)}
          />
        ))}
      </ScrollView>
    </View>
  );
}

const themeStyles = createThemeStyles(({ id, color, primary }) =>
  StyleSheet.create({
    section: { gap: HOME_TITLE_GAP, marginBottom: HOME_SECTION_GAP },
    head: {
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      minHeight: 26,
      paddingHorizontal: 16,
    },
    title: { maxWidth: '52%' },
    link: { color: homeActionColor(id, primary, color) },
    rail: { gap: 12, paddingHorizontal: 16 },
  }),
);
