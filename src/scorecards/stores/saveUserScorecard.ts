import * as v from 'valibot';
import { serviceNow } from '@/core/serviceTime';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { getWriteMode, shouldWriteFirebase, shouldWriteMysql } from '@/core/writeMode';
import { doc } from '@/platform/documents';
import { getScorecardsDocs } from '@/services/paths';
import { getIdentifiedUser } from '@/services/userData';
import { userScorecard, type UserScorecard } from '../scorecardRecord';
import type { OwnChange } from '../state';
import { dropOwnChange, findOwnChange, setOwnChange } from './ownChanges';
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
function land(save: Save, newest: UserScorecard | undefined): void {
  const change = toChange(save);
  const own = findOwnChange(change);
  // The person has saved again meanwhile, or another device had.
  if (own && (own.isOutdone || own.saved_at > change.saved_at)) return;
  const isOutdone = newest?.saved_at !== save.scorecard.saved_at;
  const isLacking = [...documents.kept(), ...service.kept()].filter((kept) => isSameSave(kept, save)).length > 1;
  setOwnChange({
    ...change,
    scorecard: newest,
    saved_at: newest?.saved_at ?? change.saved_at,
    landedAt: isLacking && !isOutdone ? undefined : Date.now(),
    isOutdone,
  });
}

/** Brings saves to one store, where the newest stays. */
const savesTo = (store: 'firebase' | 'mysql', settle: (save: Save) => Promise<UserScorecard | undefined>) =>
  storeCalls(store, 'save', {
    params,
    join: (_earlier, later) => later,
    send: async (save) => land(save, await settle(save)),
  });

const documents = savesTo('firebase', ({ user_id, event_id, document_id, scorecard }) =>
  settleDocuments({ userId: user_id, eventId: event_id, newId: document_id, offered: scorecard }),
);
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

/** Two saves never bear the same time, however quickly they follow each other. */
let latestTime = 0;

/**
 * Saves a scorecard, or keeps it on the device until a store can have it; `onSettled` tells later which of the other
 * outcomes that came to.
 */
export async function saveUserScorecard(
  userId: string | null,
  { id: _listedAs, ...scorecard }: UserScorecard,
  onSettled: (outcome: SaveOutcome) => void = () => {},
): Promise<SaveOutcome> {
  const { event_id } = scorecard;
  if (!userId || event_id === undefined || getIdentifiedUser()?.uid !== userId) return 'failed';
  const target = { user_id: userId, event_id: String(event_id) };
  const before = Math.max(scorecard.saved_at ?? 0, findOwnChange(target)?.saved_at ?? 0, latestTime);
  latestTime = Math.max(serviceNow(), before + 1);
  const save = {
    ...target,
    document_id: doc(getScorecardsDocs()).id,
    // Stores take no fields without a value.
    scorecard: JSON.parse(JSON.stringify({ ...scorecard, saved_at: latestTime })) as UserScorecard,
  };
  const mode = getWriteMode('scorecards');
  // The service knows events by their number.
  const hasService = shouldWriteMysql(mode) && Number(event_id) > 0 && Number.isInteger(Number(event_id));
  // Where it alone has scorecards, the person is told when it can't be reached.
  if (!shouldWriteFirebase(mode)) return hasService ? outcomeOf([service.tryNow(save)]) : 'stored';

  const change = toChange(save);
  setOwnChange(change);
  const taking = [documents, ...(hasService ? [service] : [])].map((store) => store.keep(save));
  const settled = outcomeOf(taking);
  void settled.then((outcome) => outcome === 'failed' && dropOwnChange(change));
  await withTimeout(Promise.allSettled(taking), startPatience);
  const outcome = await Promise.race<SaveOutcome>([settled, Promise.resolve('kept')]);
  if (outcome === 'kept') void settled.then(onSettled);
  return outcome;
}
