import type { Feature } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';

export type ShopScreens = {
  Shop: { category?: string } | undefined;
  ShopFilter: undefined;
  Product: { slug: string };
};

export const shop: Feature<ShopScreens> = {
  routes: {
    Shop: { screen: plainScreen('shop.title') },
    ShopFilter: { screen: plainScreen('shop.filters.title') },
    Product: { screen: plainScreen() },
  },
  tabs: {},
};
