/*
 * Checks how amounts are written in ten device languages, and which of two prices is shown as the
 * current one.
 */
import { locale } from '@/platform/locale';
import type { Product } from '@/services/records';
import { formatProductPrice, getShownPrice } from './price';

/** Formats put narrow and other blanks between digits and symbols. */
const plain = (text: string) => text.replace(/\s/g, ' ');

// Yen are written without decimals here, so 1999 becomes 19.99 and is rounded to 20.
test.each([
  ['en-US', ['$1,234.50', '€19.99', '¥20', '$0.00']],
  ['en-GB', ['US$1,234.50', '€19.99', 'JP¥20', 'US$0.00']],
  ['es-ES', ['1234,50 US$', '19,99 €', '20 JPY', '0,00 US$']],
  ['fr-FR', ['1 234,50 $US', '19,99 €', '20 JPY', '0,00 $US']],
  ['de-DE', ['1.234,50 $', '19,99 €', '20 ¥', '0,00 $']],
  ['ja-JP', ['$1,234.50', '€19.99', '￥20', '$0.00']],
  ['uk-UA', ['1 234,50 USD', '19,99 EUR', '20 ¥', '0,00 USD']],
  ['ru-RU', ['1 234,50 $', '19,99 €', '20 ¥', '0,00 $']],
  ['pl-PL', ['1234,50 USD', '19,99 €', '20 JPY', '0,00 USD']],
  ['it-IT', ['1234,50 USD', '19,99 €', '20 JPY', '0,00 USD']],
])('prices on a device in %s', (language, [dollars, euros, yen, nothing]) => {
  // The language is read again at each call and is part of the format's cache key, so no row gets
  // the format of another.
  jest.spyOn(locale, 'languages').mockReturnValue([language]);
  const prices = [
    formatProductPrice(123450, 'USD'),
    formatProductPrice(123450, ''),
    formatProductPrice(123450),
    formatProductPrice(1999, 'EUR'),
    formatProductPrice(1999, 'JPY'),
    formatProductPrice(0, 'USD'),
    formatProductPrice(1999, 'EURO'),
    formatProductPrice(5, '€'),
  ];
  // An empty or missing currency counts as USD, hence dollars three times. "EURO" and "€" are no
  // three-letter codes: Intl.NumberFormat throws, and the fallback reads the same in each
  // language.
  expect(prices.map(plain)).toEqual([dollars, dollars, dollars, euros, yen, nothing, '19.99 EURO', '0.05 €']);
});

// A sale price of 0 is a real price; an equal, higher or absent one is no sale.
test.each([
  [2000, 1500, { cents: 1500, oldCents: 2000 }],
  [2000, 0, { cents: 0, oldCents: 2000 }],
  [2000, 2000, { cents: 2000 }],
  [2000, 2500, { cents: 2000 }],
  [2000, null, { cents: 2000 }],
  [2000, undefined, { cents: 2000 }],
])('regular %p and sale %p', (price_cents, sale_price_cents, shown) => {
  expect(getShownPrice({ price_cents, sale_price_cents } as Product)).toEqual(shown);
});
