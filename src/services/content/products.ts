/*
 * Reads the shop's products and reports clicks and purchases of them. Each request first passes
 * its mode through nodeMode, so reading and reporting go to the same host. Reads raise their
 * errors to the caller, while reports run in the background and drop theirs.
 */
import type { ApiMode } from '@/core/admin/flags';
import { NotFoundError } from '@/core/NotFoundError';
import { createHeaders } from '../api/apiMode';
import { assertOkList } from '../api/listBody';
import { pathSegment, qs } from '../api/query';
import type { FetchTokenOptions, Product, ProductPage } from '../records';
import { neededList } from '../schemas';
import { product as productSchema } from './payloads';
import { fetchContent, mobileUrl } from './requests';

interface ProductsParams {
  home?: boolean;
  onSale?: boolean;
  category?: string;
  limit?: number;
  offset?: number;
}

/** Production and the secondary host are one for the shop. */
function nodeMode({ local, stage }: ApiMode): ApiMode {
  // Local wins over stage. With both set the result is local alone; with neither set, vultr is
  // switched on, whatever the caller's mode said about it.
  const isStage = stage && !local;
  return { local, stage: isStage, vultr: !local && !isStage };
}

export async function products(
  params: ProductsParams,
  mode: ApiMode,
  options: FetchTokenOptions = {},
): Promise<ProductPage> {
  // Here `??` keeps a limit of 0 as given; only a missing one becomes 24.
  const query = qs({
    home: params.home ? 1 : undefined,
    on_sale: params.onSale ? 1 : undefined,
    category: params.category,
    limit: params.limit ?? 24,
    offset: params.offset ?? 0,
  });
  const { status, body } = await fetchContent(
    mobileUrl(nodeMode(mode), `/products?${query}`),
    neededList(productSchema),
    options,
  );
  const { data: items, meta } = assertOkList('Products', status, body);
  // An answer without meta still gives a usable page: no categories and null for the pagination.
  return { products: items, categories: meta?.categories ?? [], pagination: meta?.pagination ?? null };
}

export async function product(slug: string, mode: ApiMode, options: FetchTokenOptions = {}): Promise<Product> {
  const url = mobileUrl(nodeMode(mode), `/products/${pathSegment(slug)}`);
  const { status, body } = await fetchContent(url, productSchema, options);
  const failure = `Product request failed (${status})`;
  // This has to come before the check for a missing body, because a 404 has no body either and
  // would end as a plain error. Without a body `body?.data` is undefined, not null, so a 500
  // passes on to the next line.
  if (status === 404 || body?.data === null) throw new NotFoundError(failure);
  if (!body) throw new Error(failure);
  return body.data;
}

/**
 * Expects a mode that has been through nodeMode and a trimmed slug; recordProductStat sees to
 * both.
 */
async function sendProductStat(slug: string, action: 'click' | 'buy', mode: ApiMode): Promise<void> {
  const headers = await createHeaders(mode);
  await fetch(mobileUrl(mode, `/products/${pathSegment(slug)}/${action}`), { method: 'POST', headers });
}

/**
 * Returns at once without waiting for the request. The empty catch keeps a failed report from
 * becoming an unhandled rejection. A slug of blanks sends nothing.
 */
function recordProductStat(slug: string, action: 'click' | 'buy', mode: ApiMode): void {
  const trimmed = slug.trim();
  if (trimmed) sendProductStat(trimmed, action, nodeMode(mode)).catch(() => {});
}

export const recordProductClick = (slug: string, mode: ApiMode): void => recordProductStat(slug, 'click', mode);

export const recordProductBuy = (slug: string, mode: ApiMode): void => recordProductStat(slug, 'buy', mode);
