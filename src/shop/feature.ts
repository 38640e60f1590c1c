/*
 * Declares the shop's screens with their paths and the parameters that a link may bring; each
 * screen's code is imported on demand.
 */
import type { Feature } from '@/components/screens/feature';
import { lazyScreen } from '@/components/screens/lazyScreen';
import { isLinkSegment, isLinkText } from '@/core/utils';

type ShopScreens = {
  Shop: { category?: string } | undefined;
  ShopFilter: undefined;
  Product: { slug: string };
};

/**
 * A parameter from a link passes the check named in `linkParams`. The slug is part of the path
 * itself, while the category isn't.
 */
export const shop: Feature<ShopScreens> = {
  routes: {
    Shop: {
      path: 'shop',
      isWebPage: false,
      linkParams: { category: isLinkText },
      screen: lazyScreen(async () => (await import('./list/Shop')).Shop),
    },
    ShopFilter: {
      path: 'shop-filter',
      isWebPage: false,
      screen: lazyScreen(async () => (await import('./filter/ShopFilter')).ShopFilter),
    },
    Product: {
      path: 'shop/:slug',
      isWebPage: true,
      linkParams: { slug: isLinkSegment },
      screen: lazyScreen(async () => (await import('./product/ProductScreen')).ProductScreen),
    },
  },
  tabs: {},
};
