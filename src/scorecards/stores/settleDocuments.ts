import { type DocumentSnapshot, getFirestore, runTransaction } from '@/platform/documents';
import { getScorecardDoc, getUserPrivateDoc } from '@/services/paths';
import { readScorecard, type UserScorecard } from '../scorecardRecord';
import { joinAll, sinceReset } from './joinScorecards';
import { type EventId, findDocuments } from './readScorecards';
import { resetTimeOf } from './resets';

type Settlement = {
  userId: string;
  eventId: EventId;
  /** A scorecard to store, with the later rounds of what is there. */
  offered?: UserScorecard;
  /** Of its document, should it be the first. */
  newId?: string;
  /** Nothing that was saved until then is kept. */
  resetAt?: number;
};

const scorecardIn = (document: DocumentSnapshot): UserScorecard | undefined =>
  readScorecard(document.data()?.user_scorecard);

/**
 * Leaves an event one document with the latest of each round, or none after a reset; gives that scorecard. Fails without
 * a connection: a write that the device keeps would be sent without a look at what is there by then.
 */
export async function settleDocuments(settlement: Settlement): Promise<UserScorecard | undefined> {
  const { userId, eventId, offered, newId, resetAt = 0 } = settlement;
  const { documents, isSure } = await findDocuments(userId, eventId);
  if (!isSure) throw new Error('There may be documents that the device does not know.');
  const places = documents.map(({ ref }) => ref);
  if (!places.length && newId) places.push(getScorecardDoc({ id: newId }));
  const account = getUserPrivateDoc({ docId: userId });

  const settled = await runTransaction(getFirestore(), async (transaction) => {
    const [record, ...copies] = await Promise.all([account, ...places].map((place) => transaction.get(place)));
    const stored = copies.map(scorecardIn);
    const joined = joinAll([...stored, offered]);
    // What is there now goes with a reset, whatever its clock said.
    const scorecard = joined && !resetAt ? sinceReset(joined, resetTimeOf(record!, eventId)) : undefined;
    copies.forEach((copy, index) => {
      if (index || !scorecard) {
        if (copy.exists()) transaction.delete(copy.ref);
      } else if (scorecard !== stored[index]) {
        transaction.set(copy.ref, { user_id: userId, user_scorecard: scorecard });
      }
    });
    if (resetAt) transaction.set(account, { scorecardResets: { [eventId]: resetAt } }, { merge: true });
    return scorecard;
  });
  // Another device may have made a first document at the same moment.
  const isAlone = (await findDocuments(userId, eventId)).documents.length < 2;
  return isAlone ? settled : settleDocuments({ userId, eventId });
}
