/*
 * Shows one product, loaded by the slug in the route, above a bar whose button opens the product's
 * web address. Until the product is there, dots or an error message take its place. The api is
 * told of the view once the product has loaded, and of a purchase press just before the address is
 * opened.
 */
import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { useCardWidth } from '@/components/Card';
import { ProcessingDots } from '@/components/processing';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useAdminApiMode } from '@/core/admin/flags';
import { useGoBack, useQueryItem } from '@/core/hooks';
import { useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { toWebAddress } from '@/core/utils';
import { openURL } from '@/platform/linking';
import { api } from '@/services/api';
import type { Product } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { BodyText, H3, H5 } from '@/theme/texts';
import { ProductPicture } from '../ProductPicture';
import { ProductPrice } from '../price/ProductPrice';

export function ProductScreen() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { slug } = useAppRoute<'Product'>().params;
  const mode = useAdminApiMode();
  const { stage, local, vultr } = mode;
  // The three mode values belong to the key, so that each back-end keeps its own cached product.
  const { data: product, query } = useQueryItem(['shop-product', slug, stage, local, vultr], {
    getFetch: ({ signal, refreshing }) => api.product(slug, mode, { refreshing, abortController: { signal } }),
  });
  useGoBack();

  // Taken from the loaded product, not from the route, so a product that never arrives records no
  // click. A new fetch that brings the same slug doesn't run the effect again.
  const shownSlug = product?.slug;
  useEffect(() => {
    if (shownSlug) api.recordProductClick(shownSlug, mode);
    // A switch of the back-end opens nothing anew.
    // oxlint-disable-next-line react/exhaustive-deps
  }, [shownSlug]);

  // The product is checked before the failure, so a failed try shows its message only while there
  // is no product to draw.
  return (
    <View {...testBox('product', t('shop.title'))} style={styles.screen}>
      <Title title={t('shop.title')} />
      {product ? (
        <>
          <ProductDetails product={product} />
          <BuyBar product={product} onBuy={() => api.recordProductBuy(product.slug, mode)} />
        </>
      ) : (
        <View style={styles.middle}>
          {/* The tries that follow a failed one go on unseen. */}
          {query.failureCount > 0 ? (
            <BodyText {...testID('product_error', t('shop.error'))} style={styles.error}>
              {t('shop.error')}
            </BodyText>
          ) : (
            <ProcessingDots />
          )}
        </View>
      )}
    </View>
  );
}

/**
 * Takes the space above the bar and scrolls by itself, so the button stays in view under a long
 * description. Empty texts are left out, the shipping box along with its heading.
 */
function ProductDetails({ product }: { product: Product }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { title, description, shipping_details } = product;
  // An empty image_url also falls through to the thumbnail, which ?? would not do.
  const picture = product.image_url || product.image_thumb_url;
  const width = useCardWidth();
  return (
    <ScrollView style={styles.scroll} contentContainerStyle={[styles.details, { width }]}>
      <View style={styles.picture}>
        <ProductPicture uri={picture} />
      </View>
      <H3 role="heading">{title}</H3>
      <ProductPrice tag product={product} />
      {description ? <BodyText style={styles.text}>{description}</BodyText> : null}
      {shipping_details ? (
        <View style={styles.shipping}>
          <H5 style={styles.label}>{t('shop.shipping')}</H5>
          <BodyText style={styles.text}>{shipping_details}</BodyText>
        </View>
      ) : null}
    </ScrollView>
  );
}

function BuyBar({ product, onBuy }: { product: Product; onBuy: () => void }) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Without a usable address the button is disabled and titled "shop.buy.soon", whatever the kind
  // of product.
  const address = toWebAddress(product.external_url);
  const buy = () => {
    if (!address) return;
    // The press is reported first, so it is recorded even when the address can't be opened. That
    // failure is swallowed, and the user stays on this screen.
    onBuy();
    openURL(address).catch(() => {});
  };
  // Only the exact kind "own" gets its own wording; a missing or unfamiliar kind reads as
  // external.
  const offer = product.kind === 'own' ? 'shop.buy.own' : 'shop.buy.external';
  // The same width as the details above, so the edges of both line up.
  const width = useCardWidth();
  return (
    <View style={[styles.bar, { width }]}>
      <buttons.ButtonTitle
        {...testID('product_buy', t(address ? offer : 'shop.buy.soon'))}
        title={t(address ? offer : 'shop.buy.soon')}
        disabled={!address}
        onPress={buy}
        style={styles.button}
      />
      <SafeAreaBottomInset />
    </View>
  );
}

/**
 * The picture is a square of at most 420: a width of 340 gives 340 by 340, a width of 600 gives
 * 420 by 420 in the middle. Hidden overflow cuts the image to the rounded corners.
 */
const themeStyles = createThemeStyles(({ background, background2 }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    middle: { flex: 1, alignItems: 'center', justifyContent: 'center' },
    error: { margin: 16, opacity: 0.6, textAlign: 'center' },
    scroll: { flex: 1 },
    details: { alignSelf: 'center', gap: 8, paddingVertical: 24 },
    picture: {
      width: '100%',
      maxWidth: 420,
      aspectRatio: 1,
      alignSelf: 'center',
      borderRadius: 16,
      overflow: 'hidden',
      backgroundColor: background2,
    },
    text: { opacity: 0.8 },
    shipping: { gap: 4, padding: 12, borderRadius: 12, backgroundColor: background2 },
    label: { opacity: 0.4, textTransform: 'uppercase' },
    bar: { alignSelf: 'center', paddingTop: 8, paddingBottom: 16 },
    button: { justifyContent: 'center' },
  }),
);
