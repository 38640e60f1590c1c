import * as v from 'valibot';
import { nextServiceTime } from '@/core/serviceTime';
import { answerPatience, startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { doc } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { getIdentifiedUser, isSignedIn } from '@/services/userData';
import { userScorecard, type UserScorecard } from '../scorecardRecord';
import type { OwnChange } from '../state';
import { joinScorecards } from './joinScorecards';
import { dropOwnChange, findOwnChange, setOwnChange } from './ownChanges';
import type { EventId } from './readScorecards';
import { settleDocuments } from './settleDocuments';
import { settleService } from './settleService';
import { storeCalls } from './storeCalls';

const params = v.object({
  user_id: v.string(),
  event_id: v.string(),
  /** Of its document, should it be the first. */
  document_id: v.string(),
  scorecard: userScorecard,
});
type Save = v.InferOutput<typeof params>;

const isSameSave = (one: Save, other: Save): boolean =>
  one.user_id === other.user_id && one.event_id === other.event_id;

const toChange = ({ user_id, event_id, scorecard }: Save): OwnChange => {
  const saved_at = scorecard.saved_at ?? 0;
  return { user_id, event_id, scorecard, saved_at };
};

/** Notes what a store has now; the change has landed once no store lacks it. */
function land(save: Save, scorecard: UserScorecard | undefined): void {
  const change = toChange(save);
  // The person has saved again meanwhile, or reset it.
  if ((findOwnChange(change)?.saved_at ?? 0) > change.saved_at) return;
  const isLacking = [...documents.kept(), ...service.kept()].filter((kept) => isSameSave(kept, save)).length > 1;
  setOwnChange({ ...change, scorecard, landedAt: isLacking ? undefined : Date.now() });
}

/** The service knows events by their number. */
const hasService = (eventId: EventId): boolean =>
  shouldWriteMysql(getWriteMode('scorecards')) && Number(eventId) > 0 && Number.isInteger(Number(eventId));

/** Brings saves to one store. */
const savesTo = (store: 'firebase' | 'mysql', settle: (save: Save) => Promise<UserScorecard | undefined>) =>
  storeCalls(store, 'save', {
    params,
    join: (earlier, later) => ({ ...later, scorecard: joinScorecards(earlier.scorecard, later.scorecard) }),
    send: async (save) => land(save, await settle(save)),
  });

const documents = savesTo('firebase', async (save) => {
  const { user_id, event_id, document_id, scorecard } = save;
  const stored = await settleDocuments({ userId: user_id, eventId: event_id, newId: document_id, offered: scorecard });
  // The service may have had it before, and lost it to a device that didn't know of it yet.
  const isLacking = hasService(event_id) && !service.kept().some((kept) => isSameSave(kept, save));
  if (isLacking && isSignedIn(user_id)) void service.keep(save);
  return stored;
});
const service = savesTo('mysql', ({ user_id, event_id, scorecard }) => settleService(user_id, event_id, scorecard));

for (const save of [...documents.kept(), ...service.kept()]) setOwnChange(toChange(save));

export type SaveOutcome = 'stored' | 'kept' | 'failed';

/** "stored" as soon as one store has it, "failed" once all have refused it. */
const outcomeOf = (taking: Promise<unknown>[]): Promise<SaveOutcome> =>
  new Promise((resolve) => {
    for (const taken of taking)
      taken.then(
        () => resolve('stored'),
        () => {},
      );
    void Promise.allSettled(taking).then(() => resolve('failed'));
  });

type SaveProgress = {
  /** Gets the time that the save bears. */
  onOffered?: (saved_at: number) => void;
  /** Tells later which of the other outcomes "kept" came to. */
  onSettled?: (outcome: SaveOutcome) => void;
};

/** Saves a scorecard, or keeps it on the device until a store can have it. */
export async function saveUserScorecard(
  userId: string | null,
  { id: _listedAs, ...scorecard }: UserScorecard,
  { onOffered, onSettled }: SaveProgress = {},
): Promise<SaveOutcome> {
  const { event_id } = scorecard;
  if (!userId || event_id === undefined || getIdentifiedUser()?.uid !== userId) return 'failed';
  const target = { user_id: userId, event_id: String(event_id) };
  const before = Math.max(scorecard.saved_at ?? 0, findOwnChange(target)?.saved_at ?? 0);
  const saved_at = Math.max(nextServiceTime(), before + 1);
  const save = {
    ...target,
    document_id: doc(getScorecardsDocs()).id,
    // Stores take no fields without a value.
    scorecard: JSON.parse(JSON.stringify({ ...scorecard, saved_at })) as UserScorecard,
  };
  onOffered?.(saved_at);
  const mode = getWriteMode('scorecards');
  const hasDocuments = shouldWriteFirebase(mode);
  if (!hasDocuments && !hasService(event_id)) return 'stored';

  const change = toChange(save);
  setOwnChange(change);
  const taking = hasDocuments
    ? [documents, ...(hasService(event_id) ? [service] : [])].map((store) => store.keep(save))
    : // Where it alone has scorecards, the person is told when it can't be reached.
      [service.tryOrKeep(save)];
  const settled = outcomeOf(taking);
  void settled.then((outcome) => outcome === 'failed' && dropOwnChange(change));
  await withTimeout(Promise.allSettled(taking), hasDocuments ? startPatience : answerPatience);
  const outcome = await Promise.race<SaveOutcome>([settled, Promise.resolve('kept')]);
  if (outcome === 'kept') void settled.then(onSettled);
  return outcome;
}
