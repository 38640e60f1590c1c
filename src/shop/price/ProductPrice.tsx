/*
 * Draws a product's current price and, during a sale, the former one struck out beside it.
 * getShownPrice picks the amounts, formatProductPrice writes them in the product's currency, and
 * the tag prop chooses between a small line and a large pill.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import type { Product } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { BodyText, SmallText } from '@/theme/texts';
import { formatProductPrice, getShownPrice } from './price';

type ProductPriceProps = {
  product: Product;
  /** Large, on a pill of its own. */
  tag?: boolean;
};

export function ProductPrice({ product, tag = false }: ProductPriceProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // A sale price counts only when it is lower: 2000 with 1500 gives both amounts, 2000 with 2500
  // gives just 2000.
  const { cents, oldCents } = getShownPrice(product);
  const price = formatProductPrice(cents, product.currency);
  // Stays undefined outside a sale, and the label with it, so that the visible price is what gets
  // read out.
  const oldPrice = oldCents === undefined ? undefined : formatProductPrice(oldCents, product.currency);
  // Nobody hears that the old one is struck out.
  const label = oldPrice && `${t('shop.onSale')}: ${price}`;
  if (!tag) {
    return (
      <View style={styles.line}>
        <SmallText aria-label={label} numberOfLines={1} style={styles.price}>
          {price}
        </SmallText>
        {oldPrice ? (
          <SmallText numberOfLines={1} style={[styles.old, styles.smallOld]}>
            {oldPrice}
          </SmallText>
        ) : null}
      </View>
    );
  }
  return (
    <View style={styles.tags}>
      <View style={styles.pill}>
        <BodyText aria-label={label} numberOfLines={1} style={styles.pillText}>
          {price}
        </BodyText>
      </View>
      {oldPrice ? <BodyText style={[styles.old, styles.largeOld]}>{oldPrice}</BodyText> : null}
    </View>
  );
}

/**
 * In smallOld the h5 values come first, so its own size of 13 and weight of 500 win. The line may
 * wrap, since the price itself refuses to shrink.
 */
const themeStyles = createThemeStyles(({ color, primary, radius, space }, { h5 }) =>
  StyleSheet.create({
    line: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', columnGap: 8 },
    price: { ...h5, color, flexShrink: 0 },
    old: { color, opacity: 0.45, textDecorationLine: 'line-through' },
    smallOld: { ...h5, fontSize: 13, fontWeight: '500' },
    tags: { flexDirection: 'row', alignItems: 'center', alignSelf: 'flex-start', gap: space.md },
    pill: {
      backgroundColor: primary,
      borderRadius: radius.lg,
      paddingHorizontal: space.lg,
      paddingVertical: space.sm,
    },
    pillText: { color: '#ffffff', fontSize: 22, lineHeight: 26, fontWeight: '700' },
    largeOld: { fontSize: 16 },
  }),
);
