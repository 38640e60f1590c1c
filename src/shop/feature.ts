import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';

export type ShopScreens = {
  Shop: { category?: string } | undefined;
  ShopFilter: undefined;
  Product: { slug: string };
};

export const shop: Feature<ShopScreens> = {
  routes: {
    Shop: { screen: lazyScreen(async () => (await import('./list/Shop')).Shop) },
    ShopFilter: { screen: lazyScreen(async () => (await import('./filter/ShopFilter')).ShopFilter) },
    Product: { screen: lazyScreen(async () => (await import('./product/ProductScreen')).ProductScreen) },
  },
  tabs: {},
};
