import { minute } from '@/core/times';
import type { ServiceId, TextPath } from './ids';

type Said = {
  /** Where it was said. */
  list: string;
  uid: string;
  text?: string;
  at: number;
};

type Words = {
  documents: Map<TextPath, number>;
  records: Map<ServiceId, number>;
  /** Which belong together, until something is added. */
  pairs?: { records: Map<TextPath, ServiceId>; documents: Map<ServiceId, TextPath> };
};

/** The clocks of the service and of the documents' authors differ by no more. */
const SLACK = minute;

const newestFirst = <Id>(said: Map<Id, number>) => [...said].sort(([, a], [, b]) => b - a);

/** The service's record arrives after the document was written, and those of one person keep their order. */
function pair({ documents, records }: Words): NonNullable<Words['pairs']> {
  const pairs: NonNullable<Words['pairs']> = { records: new Map(), documents: new Map() };
  let free = newestFirst(documents);
  for (const [id, at] of newestFirst(records)) {
    free = free.filter(([, written]) => written <= at + SLACK);
    const [path] = free.shift() ?? [];
    if (!path) break;
    pairs.records.set(path, id);
    pairs.documents.set(id, path);
  }
  return pairs;
}

/**
 * The service needn't tell which document its record is the same as. What one person has said in the same words in one
 * list is one then, each document with one record.
 */
export function createSameWords() {
  const all = new Map<string, Words>();
  const wordsOf = new Map<TextPath | ServiceId, Words>();

  function add<Id extends TextPath | ServiceId>(
    id: Id,
    { list, uid, text, at }: Said,
    side: (words: Words) => Map<Id, number>,
  ) {
    const key = JSON.stringify([list, uid, text]);
    const words: Words = all.get(key) ?? { documents: new Map(), records: new Map() };
    if (side(words).get(id) === at) return;
    all.set(key, words);
    wordsOf.set(id, words);
    side(words).set(id, at);
    words.pairs = undefined;
  }
  const pairsOf = (id: TextPath | ServiceId) => {
    const words = wordsOf.get(id);
    return words && (words.pairs ??= pair(words));
  };

  return {
    addDocument: (path: TextPath, said: Said): void => add(path, said, ({ documents }) => documents),
    addRecord: (id: ServiceId, said: Said): void => add(id, said, ({ records }) => records),
    /** Of these it was told that they belong together. */
    leaveOut(path: TextPath, id: ServiceId): void {
      for (const known of [path, id]) {
        const words = wordsOf.get(known);
        if (!words) continue;
        words.documents.delete(path);
        words.records.delete(id);
        words.pairs = undefined;
        wordsOf.delete(known);
      }
    },
    recordOf: (path: TextPath): ServiceId | undefined => pairsOf(path)?.records.get(path),
    documentOf: (id: ServiceId): TextPath | undefined => pairsOf(id)?.documents.get(id),
  };
}
