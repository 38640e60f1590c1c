/*
 * Fills `storedListState` from two sources: the service, which is asked, and the documents, which
 * are listened to. Each answer is stored beside the other, and merging them is left to
 * `scorecardsState`. The write mode decides which source sets the status: the service in "mysql"
 * mode, the documents in any other. After an answer of the service, scorecards that it lacks are
 * sent to it from the documents.
 */
import { store } from '@/core/store';
import { answerPatience } from '@/core/times';
import { keepTrying } from '@/core/waiting';
import { getWriteMode, shouldReadMysql } from '@/core/writeMode';
import { getDocs, onSnapshot, type QuerySnapshot } from '@/platform/documents';
import { userDataService } from '@/services/serviceFetch';
import { createScorecard, recordFailureThrottled, type ScorecardDto, tryApi } from '@/services/userData';
import { readScorecard, scorecardOfDocument } from '../scorecardRecord';
import { storedListState, type StoredList } from '../state';
import { isSaved, joinScorecards } from './joinScorecards';
import { listFromService, scorecardsOf, toListItem } from './readScorecards';

const readDocuments = ({ docs }: QuerySnapshot) => docs.flatMap((document) => scorecardOfDocument(document) ?? []);

/** Sends the service the scorecards that only the documents have, or have later rounds of. */
async function backfill(userId: string, items: ScorecardDto[]): Promise<void> {
  const documents = await getDocs(scorecardsOf(userId));
  // What the device remembers may have been reset elsewhere.
  if (documents.metadata.fromCache) return;
  const known = new Map(items.map(({ event_id, payload }) => [event_id, readScorecard(payload)]));
  for (const { id, ...scorecard } of readDocuments(documents)) {
    // An id may be stored as text or be absent: "7" becomes 7 and finds the key "7", while an
    // absent one becomes NaN and is skipped below.
    const event_id = Number(scorecard.event_id);
    const stored = known.get(String(event_id));
    const payload = stored ? joinScorecards(stored, scorecard) : scorecard;
    if (!Number.isInteger(event_id) || event_id <= 0 || (stored && isSaved(stored, payload))) continue;
    // A second document of the same event is then joined with what was just sent, instead of
    // replacing it.
    known.set(String(event_id), payload);
    void tryApi('scorecards:backfill', () => createScorecard({ event_id, payload, firestore_id: String(id) }));
  }
}

/** Keeps the list of a user's scorecards up to date until the function it gives is called. */
export function followScorecards(userId: string): () => void {
  const mode = getWriteMode('scorecards');
  const hasService = shouldReadMysql(mode);
  let isOpen = true;

  const tell = (change: Partial<StoredList>) => store.set(storedListState, (list) => ({ ...list, ...change }));

  async function ask(): Promise<void> {
    // Taken before the request, so that a change that lands while it is under way counts as
    // unknown to this answer.
    const askedAt = Date.now();
    const tellStatus = (status: StoredList['status']) => isOpen && mode === 'mysql' && tell({ status });
    const items = await listFromService(userId).catch((error: unknown) => {
      recordFailureThrottled('scorecards:list', error);
      tellStatus('failed');
      // Thrown on, so that `keepTrying` learns that this attempt failed.
      throw error;
    });
    // `tell` doesn't check whose list it changes: a late answer could otherwise end up in the list
    // of the next user.
    if (!isOpen) return;
    tellStatus('ready');
    const scorecards = items.flatMap((item) => toListItem(item) ?? []);
    tell({ service: { scorecards, askedAt } });
    if (scorecards.length) await tryApi('scorecards:backfill', () => backfill(userId, items));
  }

  // The same user's scorecards stay visible while they are asked for again; those of another user
  // are dropped.
  store.set(storedListState, (list) => {
    const known = list.user_id === userId ? list : undefined;
    return { ...known, service: hasService ? known?.service : undefined, user_id: userId, status: 'loading' };
  });
  // What the device knows comes first, even if that is nothing.
  let doubt: ReturnType<typeof setTimeout> | undefined;
  // One timer for the whole wait: further snapshots from the cache don't extend it. An answer from
  // the server can still turn "failed" into "ready".
  const failLater = () => (doubt ??= setTimeout(() => tell({ status: 'failed' }), answerPatience));
  const tellOfDocuments = (isAnswered: boolean) => {
    if (mode === 'mysql') return;
    if (!isAnswered) return void failLater();
    clearTimeout(doubt);
    doubt = undefined;
    tell({ status: 'ready' });
  };
  // Starts the wait at once, in case no snapshot comes at all.
  tellOfDocuments(false);
  const stopAsking = hasService ? keepTrying(userDataService, ask) : () => {};
  const stopListening = onSnapshot(
    scorecardsOf(userId),
    // The service may only confirm what the device knew.
    { includeMetadataChanges: true },
    (snapshot) => {
      // Scorecards from the cache are shown too, but only a snapshot from the server makes the
      // status "ready".
      tell({ documents: { scorecards: readDocuments(snapshot), askedAt: Date.now() } });
      tellOfDocuments(!snapshot.metadata.fromCache);
    },
    () => mode !== 'mysql' && tell({ status: 'failed' }),
  );
  // The timer has to go as well, or it would mark a later list as failed.
  return () => {
    isOpen = false;
    clearTimeout(doubt);
    stopAsking();
    stopListening();
  };
}
