import { times } from '@/core/times';
import { timeout } from '@/core/utils';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { addDoc, updateDoc } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { createScorecard, getIdentifiedUser, type UserDataWriteResult, writeUserData } from '@/services/userData';
import type { UserScorecard } from '../scorecardRecord';
import type { OwnChange } from '../state';
import { findOwnChange, setOwnChange } from './ownChanges';
import { type EventId, findDocuments, inScorecardOrder } from './readScorecards';

const FIRST_PAUSE = 2 * times.second;
const LONGEST_PAUSE = 5 * times.minute;

type Side = 'firebase' | 'mysql';
type Save = { userId: string; eventId: EventId; scorecard: UserScorecard; isNew: boolean };

/** The document to write to; none for a first save. Fails when there may be one that the device doesn't know. */
async function findDocument({ userId, eventId, isNew }: Save) {
  const { documents, isSure } = await findDocuments(userId, eventId);
  if (!documents.length && !isSure && !isNew) throw new Error('The document of the scorecard is out of reach.');
  return documents[0];
}

async function writeTo(sides: Side[], save: Save): Promise<UserDataWriteResult> {
  const { userId, eventId, scorecard } = save;
  const isDocument = shouldWriteFirebase(getWriteMode('scorecards'));
  const [lookup] = await Promise.allSettled([isDocument ? findDocument(save) : undefined]);
  const document = lookup.status === 'fulfilled' ? lookup.value : undefined;

  const toFirebase = () => {
    if (lookup.status === 'rejected') throw lookup.reason;
    return document
      ? updateDoc(document.ref, { user_scorecard: scorecard })
      : addDoc(getScorecardsDocs(), { user_id: userId, user_scorecard: scorecard });
  };
  // The service knows events by their number.
  const event_id = Number(eventId);
  const toMysql = () => createScorecard({ event_id, payload: scorecard, firestore_id: document?.id });
  const isNumbered = Number.isInteger(event_id) && event_id > 0;
  return writeUserData('scorecards', {
    toFirebase: sides.includes('firebase') ? toFirebase : undefined,
    toMysql: sides.includes('mysql') && isNumbered ? toMysql : undefined,
  });
}

const missedBy = (result: UserDataWriteResult): Side[] =>
  (['firebase', 'mysql'] as const).filter((side) => result[side] === 'error');

/** Brings a save to the store that missed it, unless something newer happens to the scorecard. */
async function repeat(change: OwnChange, save: Save, missed: Side[], pause = FIRST_PAUSE): Promise<void> {
  await timeout(pause);
  const stillMissed = await inScorecardOrder(save.userId, save.eventId, async () => {
    if (findOwnChange(change) !== change) return [];
    if (getIdentifiedUser()?.uid !== save.userId) return missed;
    const left = missedBy(await writeTo(missed, save));
    if (!left.length) setOwnChange({ ...change, landedAt: Date.now() });
    return left;
  });
  if (stillMissed.length) await repeat(change, save, stillMissed, Math.min(2 * pause, LONGEST_PAUSE));
}

/**
 * Writes a scorecard to the stores that the write mode names; true once one of them has it. A new one is known to have
 * no document yet.
 */
export async function saveUserScorecard(
  userId: string | null,
  { id: _listedAs, ...scorecard }: UserScorecard,
  isNew = false,
): Promise<boolean> {
  const { event_id: eventId } = scorecard;
  if (!userId || eventId === undefined) return false;
  return inScorecardOrder(userId, eventId, async () => {
    if (getIdentifiedUser()?.uid !== userId) return false;
    const target = { user_id: userId, event_id: String(eventId) };
    const before = Math.max(scorecard.saved_at ?? 0, findOwnChange(target)?.scorecard?.saved_at ?? 0);
    const saved = { ...scorecard, saved_at: Math.max(Date.now(), before + 1) };
    // Stores take no fields without a value.
    const save = { userId, eventId, scorecard: JSON.parse(JSON.stringify(saved)) as UserScorecard, isNew };

    const result = await writeTo(['firebase', 'mysql'], save);
    if (result.firebase !== 'ok' && result.mysql !== 'ok') return false;
    const missed = missedBy(result);
    const change = { ...target, scorecard: save.scorecard, landedAt: missed.length ? undefined : Date.now() };
    setOwnChange(change);
    if (missed.length) void repeat(change, save, missed);
    return true;
  });
}
