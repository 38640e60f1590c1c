/*
 * Builds the product list and the single product from the PRODUCTS table. An entry's position
 * there ties its parts together: the same index finds its texts in the view and, added to the
 * season's idBase, its uuid. The list filters and pages bare table entries first, so full products
 * are built just for the page that is sent.
 */
import { HttpError } from '../http.ts';
import { PRODUCTS } from './catalog.ts';
import { page } from './lists.ts';
import type { View } from './season.ts';
import { uuidOf } from './seed.ts';
import { textsOf } from './texts/index.ts';

function productOf(view: View, index: number) {
  // Moving an entry in PRODUCTS shifts its texts and uuid. Index 3 in staging gives id 5000003.
  const { slug, category, price, sale, partner, soon } = PRODUCTS[index]!;
  const [title, description] = view.texts.products[index]!;
  const picture = `${view.origin}/media/products/`;
  return {
    uuid: uuidOf('product', view.season.idBase + index),
    slug,
    title: view.season.titleMark + title!,
    description: description!,
    category: view.texts.categories[category],
    image_url: `${picture}${slug}.jpg`,
    image_thumb_url: `${picture}thumb_${slug}.jpg`,
    price_cents: price,
    sale_price_cents: sale ?? null,
    currency: 'USD',
    kind: partner ? 'partner' : 'own',
    external_url: soon ? null : `https://shop.example.com/${slug}`,
    shipping_details: partner ? null : view.texts.shipping,
  };
}

/** A category is known by its name in any language, since the client may hold an older one. */
const isNamed = (category: keyof View['texts']['categories'], name: string) =>
  ['en', 'de', 'es', 'fr'].some((language) => textsOf(language).categories[category] === name);

export function products(view: View, query: URLSearchParams) {
  const category = query.get('category');
  // The index is taken before filtering, because positions in the filtered list no longer match
  // the texts. Flags count only when they are exactly '1'.
  const chosen = PRODUCTS.map((shape, index) => ({ shape, index })).filter(
    ({ shape }) =>
      (query.get('home') !== '1' || shape.home) &&
      (query.get('on_sale') !== '1' || shape.sale !== undefined) &&
      (!category || isNamed(shape.category, category)),
  );
  const { data, pagination } = page(chosen, query, 24);
  return {
    data: data.map(({ index }) => productOf(view, index)),
    meta: { categories: Object.values(view.texts.categories), pagination },
  };
}

export function product(view: View, slug: string) {
  const index = PRODUCTS.findIndex((shape) => shape.slug === slug);
  // findIndex gives -1 for an unknown slug.
  if (index < 0) throw new HttpError(404, 'NOT_FOUND');
  return { data: productOf(view, index) };
}
