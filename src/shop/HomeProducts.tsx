/*
 * Shows products of the shop as a rail of cards that scrolls sideways under a heading. The
 * products come from `useHomeProducts`; the parent can have them loaded anew by changing a key,
 * which an effect compares with the last one it saw. Taps are logged first and then lead to the
 * shop or to one product.
 */
import { useEffect, useRef } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Section, useSectionInset } from '@/components/Section';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { testBox } from '@/theme';
import { ProductCard } from './ProductCard';
import { useHomeProducts } from './useHomeProducts';

/**
 * A sideways scroller gives its content no width to fill, so each card gets a fixed one.
 */
const CARD_WIDTH = 148;

/** The shop on the Home tab; nothing while there are no products. Each new `refreshKey` asks for them again. */
export function HomeProducts({ refreshKey = 0 }: { refreshKey?: number }) {
  const t = useTranslate();
  const inset = useSectionInset();
  const navigation = useAppNavigation();
  const { data: products = [], onRefresh } = useHomeProducts();
  // Starts with the first key, so mounting doesn't load a second time. The comparison also keeps
  // the effect quiet when only `onRefresh` has changed.
  const lastKey = useRef(refreshKey);
  useEffect(() => {
    if (lastKey.current === refreshKey) return;
    lastKey.current = refreshKey;
    void onRefresh();
  }, [refreshKey, onRefresh]);

  // Must stay below the hooks, which have to run in the same order on each render.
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
  // The inset is padding of the scrolled content, not of the rail, so cards can move up to the
  // screen's edge.
  return (
    <Section
      {...testBox('home_products', t('home.shop'))}
      title={t('home.shop')}
      actionLabel={t('home.seeAllProducts')}
      onSeeAll={openShop}
    >
      <ScrollView
        horizontal
        showsHorizontalScrollIndicator={false}
        contentContainerStyle={[styles.rail, { paddingHorizontal: inset }]}
      >
        {products.map((product) => (
          <ProductCard
            key={product.uuid || product.slug}
            product={product}
            width={CARD_WIDTH}
            onPress={() => openProduct(product.slug)}
          />
        ))}
      </ScrollView>
    </Section>
  );
}

const styles = StyleSheet.create({ rail: { gap: 12 } });
