import { atom } from 'jotai';

/**
 * A list that is asked for rarely and read everywhere, with its entries by key. An answer replaces
 * it only when it brings an entry that is new or changed; an empty or merely shorter one doesn't.
 */
export function createKeptList<Entry extends object>(keyOf: (entry: Entry) => string | number) {
  const none: Entry[] = [];
  const listState = atom(none);
  const mapState = atom((get): Record<string | number, Entry> =>
    Object.fromEntries(get(listState).map((entry) => [keyOf(entry), entry])),
  );
  const replace = atom(null, (get, set, list: Entry[]) => {
    const known = get(mapState);
    const isKnown = (entry: Entry) => JSON.stringify(known[keyOf(entry)]) === JSON.stringify(entry);
    if (!list.every(isKnown)) set(listState, list);
  });
  return { listState, mapState, replace };
}
