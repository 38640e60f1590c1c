import { times } from '@/core/times';
import { timeout } from '@/core/utils';
import { getWriteMode, shouldWriteFirebase } from '@/core/writeMode';
import { addDoc, updateDoc } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { createScorecard, getIdentifiedUser, writeUserData } from '@/services/userData';
import type { UserScorecard } from '../scorecardRecord';
import type { OwnChange } from '../state';
import { dropOwnChange, findOwnChange, setOwnChange, setSaving } from './ownChanges';
import { type EventId, findDocuments, inScorecardOrder } from './readScorecards';

const FIRST_PAUSE = 2 * times.second;
const LONGEST_PAUSE = 5 * times.minute;

type Side = 'firebase' | 'mysql';
type Save = {
  userId: string;
  eventId: EventId;
  scorecard: UserScorecard;
  /** There is no document yet. */
  isNew?: boolean;
  /** Called whenever a store has taken it. */
  onStored: () => void;
};

/** The document to write to; none for a first save. Fails when there may be one that the device doesn't know. */
async function findDocument({ userId, eventId, isNew }: Save) {
  const { documents, isSure } = await findDocuments(userId, eventId);
  if (!documents.length && !isSure && !isNew) throw new Error('The document of the scorecard is out of reach.');
  return documents[0];
}

/** Which sides missed the write is known once the document's promise, which waits for a connection, is settled. */
async function writeTo(sides: Side[], save: Save) {
  const { userId, eventId, scorecard, onStored } = save;
  const isDocument = shouldWriteFirebase(getWriteMode('scorecards'));
  const [lookup] = await Promise.allSettled([isDocument ? findDocument(save) : undefined]);
  const document = lookup.status === 'fulfilled' ? lookup.value : undefined;

  let written: Promise<unknown> = Promise.resolve();
  const toFirebase = () => {
    if (lookup.status === 'rejected') throw lookup.reason;
    const writing = document
      ? updateDoc(document.ref, { user_scorecard: scorecard })
      : addDoc(getScorecardsDocs(), { user_id: userId, user_scorecard: scorecard });
    written = writing.then(onStored);
    return written;
  };
  // The service knows events by their number.
  const event_id = Number(eventId);
  const toMysql = async () => {
    await createScorecard({ event_id, payload: scorecard, firestore_id: document?.id });
    onStored();
  };
  const isNumbered = Number.isInteger(event_id) && event_id > 0;
  const result = await writeUserData('scorecards', {
    toFirebase: sides.includes('firebase') ? toFirebase : undefined,
    toMysql: sides.includes('mysql') && isNumbered ? toMysql : undefined,
  });
  const isRefused = written.then(
    () => false,
    () => true,
  );
  const missed = isRefused.then((isDocumentMissed) =>
    sides.filter((side) => result[side] === 'error' || (side === 'firebase' && isDocumentMissed)),
  );
  return { missed, isTaken: sides.some((side) => result[side] === 'ok') };
}

/** Brings a save to the stores that missed it, unless something newer happens to the scorecard. */
async function repeat(change: OwnChange, save: Save, missed: Promise<Side[]>, pause = FIRST_PAUSE): Promise<void> {
  const left = await missed;
  if (findOwnChange(change) !== change) return;
  if (!left.length) {
    setOwnChange({ ...change, landedAt: Date.now() });
    return;
  }
  await timeout(pause);
  const next = await inScorecardOrder(save.userId, save.eventId, async () => {
    const isDue = findOwnChange(change) === change && getIdentifiedUser()?.uid === save.userId;
    return isDue ? writeTo(left, save) : { missed };
  });
  await repeat(change, save, next.missed, Math.min(2 * pause, LONGEST_PAUSE));
}

type SaveOptions = Pick<Save, 'isNew'> & {
  /** A document may be kept on the device and reach its store much later than the save is over. */
  onStored?: () => void;
};

/** Writes a scorecard to the stores that the write mode names; true when one of them has it. */
export async function saveUserScorecard(
  userId: string | null,
  { id: _listedAs, ...scorecard }: UserScorecard,
  { isNew, onStored }: SaveOptions = {},
): Promise<boolean> {
  const { event_id: eventId } = scorecard;
  if (!userId || eventId === undefined) return false;
  const target = { user_id: userId, event_id: String(eventId) };
  const saving = setSaving(target, scorecard);
  return inScorecardOrder(userId, eventId, async () => {
    if (getIdentifiedUser()?.uid !== userId) return false;
    const before = Math.max(scorecard.saved_at ?? 0, findOwnChange(target)?.scorecard?.saved_at ?? 0);
    const saved = { ...scorecard, saved_at: Math.max(Date.now(), before + 1) };
    let isStored = false;
    const save: Save = {
      userId,
      eventId,
      // Stores take no fields without a value.
      scorecard: JSON.parse(JSON.stringify(saved)) as UserScorecard,
      isNew,
      onStored() {
        if (!isStored) onStored?.();
        isStored = true;
      },
    };

    const { missed, isTaken } = await writeTo(['firebase', 'mysql'], save);
    if (!isTaken) return false;
    const change: OwnChange = { ...target, scorecard: save.scorecard };
    setOwnChange(change);
    // A document may be refused when it gets to its store at last.
    void missed.then(() => (isStored ? repeat(change, save, missed) : dropOwnChange(change)));
    return isStored;
  }).finally(saving.end);
}
