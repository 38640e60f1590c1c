import { locale } from '@/platform/locale';
import type { Product } from '@/services/records';

export const productIsOnSale = (priceCents: number, salePriceCents?: number | null): salePriceCents is number =>
  typeof salePriceCents === 'number' && salePriceCents < priceCents;

/** What the product costs now, and what it cost before a sale. */
export function getShownPrice({ price_cents, sale_price_cents }: Product): { cents: number; oldCents?: number } {
  return productIsOnSale(price_cents, sale_price_cents)
    ? { cents: sale_price_cents, oldCents: price_cents }
    : { cents: price_cents };
}

/** Making one takes longer than drawing a card. */
const formats = new Map<string, Intl.NumberFormat>();

function getFormat(currency: string): Intl.NumberFormat {
  const [language] = locale.languages();
  const key = `${language} ${currency}`;
  let format = formats.get(key);
  if (!format) formats.set(key, (format = new Intl.NumberFormat(language, { style: 'currency', currency })));
  return format;
}

/** An amount in minor units as the device's own language writes it. */
export function formatProductPrice(cents: number, currency?: string | null): string {
  const code = currency || 'USD';
  const amount = cents / 100;
  try {
    return getFormat(code).format(amount);
  } catch {
    return `${amount.toFixed(2)} ${code}`;
  }
}
