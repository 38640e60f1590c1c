import { errorText, logLine } from '@/core/crashLog';
import type { Asker } from '@/core/shared/asked';
import type { UserPublic } from '@/core/shared/userState';
import { serviceNow } from '@/core/serviceTime';
import { auth } from '@/platform/auth';
import { getFirestore, runTransaction } from '@/platform/documents';
import { getBoxerFanCountDoc, getUserPrivateDoc, getUserPublicDoc } from '@/services/paths';
import { fanStar, writeUserData } from '@/services/userData';
import { changeStar, type BoxerVoteResult } from './changeStar';

type ToggleOptions = {
  /** Leaves a star that was given before where it is. */
  onlyGive?: boolean;
};

/** The fan's two records and the boxer's count change together, whoever else gives a star at that moment. */
function writeStar(me: Asker, userId: string, boxerId: string, onlyGive: boolean): Promise<BoxerVoteResult> {
  const publicDoc = getUserPublicDoc({ docId: userId });
  const countDoc = getBoxerFanCountDoc({ boxerId });
  return runTransaction(getFirestore(), async (transaction) => {
    const [fan, boxer] = await Promise.all([transaction.get(publicDoc), transaction.get(countDoc)]);
    me.mustBeHere();
    const { result, changes } = changeStar({
      boxerId,
      fan: fan.data() as UserPublic | undefined,
      count: boxer.data()?.count,
      now: serviceNow(),
      onlyGive,
    });
    if (changes) {
      const { count, votedBoxers, fanStarsAvailable } = changes;
      transaction
        .set(publicDoc, { votedBoxers, fanStarsAvailable }, { merge: true })
        .set(getUserPrivateDoc({ docId: userId }), { votedBoxers }, { merge: true })
        .set(countDoc, { count }, { merge: true });
    }
    return result;
  });
}

/** The account may have ended elsewhere. */
function isRefusal(error: unknown): boolean {
  const { code, message } = (error ?? {}) as { code?: unknown; message?: unknown };
  return /permission-denied|unauthenticated/i.test(`${String(code)} ${String(message)}`);
}

/** Gives a boxer the asker's star, or takes it back. Never fails; the result tells. */
export async function toggleStar(
  me: Asker,
  boxerId: string,
  { onlyGive = false }: ToggleOptions = {},
): Promise<BoxerVoteResult> {
  // The service itself is asked: the app's own state may lag behind a change of account.
  const user = auth().currentUser;
  if (!user || user.isAnonymous || !me.isHere()) return { ok: false, reason: 'not_signed_in' };
  try {
    const result = await writeStar(me, user.uid, boxerId, onlyGive);
    const id = Number(boxerId);
    if (result.ok && result.voted && Number.isInteger(id) && id > 0 && me.isHere()) {
      void writeUserData('fan_stars', { toMysql: () => void fanStar.keep({ boxerId: id }) });
    }
    return result;
  } catch (error) {
    logLine(`[BoxerVote] toggle error for boxerId=${boxerId}: ${errorText(error)}`);
    return { ok: false, reason: isRefusal(error) ? 'not_signed_in' : 'error' };
  }
}
