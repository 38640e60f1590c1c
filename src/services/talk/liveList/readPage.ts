import { readDocuments } from './documentsFeed';
import type { Page, Place } from './known';
import type { ListOptions } from './options';

const LONGEST_PAGE = 100;

/** A page of older items, as many as there may be at once when `count` isn't given. Null when there is no answer. */
export async function readPage<Item extends { created_at: number }>(
  { service, documents }: Pick<ListOptions<Item>, 'service' | 'documents'>,
  place: Place,
  count = LONGEST_PAGE,
): Promise<Page<Item> | null> {
  try {
    if ('before' in place) return await readDocuments(documents, Math.min(count, LONGEST_PAGE), place.before);
    return (await service?.readPage(Math.min(count, service.longestPage), place.cursor)) ?? null;
  } catch {
    return null;
  }
}
