/** What the answers of all lists share: paging and search. */

function whole(text: string | null, fallback: number): number {
  // Number('') is 0, so the next line checks the text itself to give a missing or empty value the
  // fallback.
  const value = Number(text ?? '');
  return text && Number.isInteger(value) && value >= 0 ? value : fallback;
}

export function page<Item>(items: readonly Item[], query: URLSearchParams, defaultLimit = 20) {
  const offset = whole(query.get('offset'), 0);
  // A limit of 0 also becomes the default, and 5000 becomes 1000.
  const limit = Math.min(whole(query.get('limit'), defaultLimit) || defaultLimit, 1000);
  return {
    data: items.slice(offset, offset + limit),
    pagination: { total: items.length, offset, limit, has_more: offset + limit < items.length },
  };
}

export function answer<Item>(items: readonly Item[], query: URLSearchParams, defaultLimit?: number) {
  const { data, pagination } = page(items, query, defaultLimit);
  return { data, meta: { pagination } };
}

/**
 * NFD splits a letter from its accent, so 'León' becomes 'leon'.
 */
const plain = (text: string) => text.normalize('NFD').replace(/\p{M}/gu, '').toLowerCase();

/** Whether every searched word stands in one of the texts, whatever its case and accents. */
export function matches(search: readonly string[], ...texts: Array<string | undefined>): boolean {
  // A blank search leaves no words, and `every` then accepts any item.
  const words = search.flatMap((text) => plain(text).split(/\s+/)).filter(Boolean);
  const found = texts.map((text) => plain(text ?? ''));
  return words.every((word) => found.some((text) => text.includes(word)));
}

/**
 * '3,,5' gives [3, 5], while text that is no number gives NaN.
 */
export const numbers = (text: string | null) => (text ?? '').split(',').filter(Boolean).map(Number);
