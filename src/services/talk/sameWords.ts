import { minute } from '@/core/times';
import { isApiAuthorUid, type ServiceId, type RemarkPath } from './ids';

type Spoken = { uid: string; at: number };
type Said = Spoken & {
  /** Where it was said. */
  list: string;
  text?: string;
};

type Words = {
  key: string;
  documents: Map<RemarkPath, Spoken>;
  records: Map<ServiceId, Spoken>;
  /** Which belong together, until something is added. */
  pairs?: { records: Map<RemarkPath, ServiceId>; documents: Map<ServiceId, RemarkPath> };
};

/** The clocks of the service and of the documents' authors differ by no more. */
const SLACK = minute;

const newestFirst = <Id>(said: Map<Id, Spoken>) => [...said].sort(([, a], [, b]) => b.at - a.at);

/**
 * The service's record arrives after the document was written, and those of one person keep their order. Where it names no
 * author at all, a record is whosever is left; otherwise one without an author is by somebody who has no account, and
 * whose words anybody can repeat.
 */
function pair({ documents, records }: Words, namesAuthors: boolean): NonNullable<Words['pairs']> {
  const pairs: NonNullable<Words['pairs']> = { records: new Map(), documents: new Map() };
  const free = newestFirst(documents);
  const told = newestFirst(records);
  for (const [id, { uid, at }] of told) {
    const isAnybodys = !namesAuthors && isApiAuthorUid(uid);
    const place = free.findIndex(([, one]) => one.at <= at + SLACK && (one.uid === uid || isAnybodys));
    const [[path] = []] = place < 0 ? [] : free.splice(place, 1);
    if (!path) continue;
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
  const wordsOf = new Map<RemarkPath | ServiceId, Words>();
  let namesAuthors = false;

  function add<Id extends RemarkPath | ServiceId>(
    id: Id,
    { list, uid, text, at }: Said,
    side: (words: Words) => Map<Id, Spoken>,
  ) {
    const key = JSON.stringify([list, text]);
    const words: Words = all.get(key) ?? { key, documents: new Map(), records: new Map() };
    const known = side(words).get(id);
    if (known?.at === at && known.uid === uid) return;
    all.set(key, words);
    wordsOf.set(id, words);
    side(words).set(id, { uid, at });
    words.pairs = undefined;
  }
  const pairsOf = (id: RemarkPath | ServiceId) => {
    const words = wordsOf.get(id);
    return words && (words.pairs ??= pair(words, namesAuthors));
  };

  return {
    addDocument: (path: RemarkPath, said: Said): void => add(path, said, ({ documents }) => documents),
    addRecord(id: ServiceId, said: Said): void {
      if (!namesAuthors && !isApiAuthorUid(said.uid)) {
        namesAuthors = true;
        for (const words of all.values()) words.pairs = undefined;
      }
      add(id, said, ({ records }) => records);
    },
    /** These belong together: it was told, or they are forgotten. */
    leaveOut(path: RemarkPath | undefined, id: ServiceId | undefined): void {
      for (const known of [path, id]) {
        const words = known && wordsOf.get(known);
        if (!words) continue;
        if (path) words.documents.delete(path);
        if (id) words.records.delete(id);
        words.pairs = undefined;
        wordsOf.delete(known);
        if (!words.documents.size && !words.records.size) all.delete(words.key);
      }
    },
    recordOf: (path: RemarkPath): ServiceId | undefined => pairsOf(path)?.records.get(path),
    documentOf: (id: ServiceId): RemarkPath | undefined => pairsOf(id)?.documents.get(id),
  };
}
