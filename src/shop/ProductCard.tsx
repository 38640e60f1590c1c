/*
 * Draws one product as a card that can be pressed: picture on top, title and price below. The
 * caller sets the width, and from it the card works out a type size for the title.
 */
import { StyleSheet, View } from 'react-native';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useIsNarrow } from '@/core/hooks';
import type { Product } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { H3, useWholeWordSize } from '@/theme/texts';
import { ProductPicture } from './ProductPicture';
import { ProductPrice } from './price/ProductPrice';

/**
 * Used for the padding of the texts and for the width the title is measured with; the two must
 * agree. A card of 148 leaves 128 for words.
 */
const MARGIN = 10;

type ProductCardProps = { product: Product; width: number; onPress: () => void };

export function ProductCard({ product, width, onPress }: ProductCardProps) {
  const styles = useThemeStyles(themeStyles);
  const isNarrow = useIsNarrow();
  const fontSize = useWholeWordSize([product.title], { preset: 'h3', width: width - 2 * MARGIN });
  // `||` rather than `??`, so that a blank thumbnail address also gives way to the full picture.
  const picture = product.image_thumb_url || product.image_url;
  return (
    <PressableCard {...testBox('product_card', product.title)} onPress={onPress} style={[styles.card, { width }]}>
      <View style={styles.picture}>
        <ProductPicture uri={picture} />
      </View>
      <CardButton style={styles.texts}>
        <H3 numberOfLines={isNarrow ? 3 : 2} style={[styles.title, { fontSize }]}>
          {product.title}
        </H3>
        <ProductPrice product={product} />
      </CardButton>
    </PressableCard>
  );
}

/**
 * The picture fills its box absolutely and gives it no height, so the aspect ratio must: 148 wide
 * makes 111 high. `space-between` keeps prices at the bottom when a neighbour's title makes the
 * row taller.
 */
const themeStyles = createThemeStyles(({ background2, radius }) =>
  StyleSheet.create({
    card: { flexGrow: 1, backgroundColor: background2, borderRadius: radius.lg, overflow: 'hidden' },
    picture: { aspectRatio: 4 / 3 },
    texts: {
      flexGrow: 1,
      justifyContent: 'space-between',
      gap: 6,
      paddingHorizontal: MARGIN,
      paddingTop: 10,
      paddingBottom: 12,
    },
    // Two lines, so that the cards of a row are alike.
    title: { lineHeight: 22, minHeight: 44 },
  }),
);
