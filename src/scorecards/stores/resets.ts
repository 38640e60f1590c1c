import { type DocumentSnapshot, getDoc, onSnapshot } from '@/platform/documents';
import { getUserPrivateDoc } from '@/services/paths';
import type { EventId } from './readScorecards';

/** Documents that are gone say nothing of it, so the account remembers when a scorecard was reset. */
export function resetTimeOf(account: DocumentSnapshot, eventId: EventId): number {
  const resets = account.data()?.scorecardResets as Record<string, unknown> | undefined;
  return Number(resets?.[eventId]) || 0;
}

export const readResetTime = async (userId: string, eventId: EventId): Promise<number> =>
  resetTimeOf(await getDoc(getUserPrivateDoc({ docId: userId })), eventId);

/** Tells when an event's scorecard was reset, on whatever device, until the function it gives is called. */
export const followResets = (userId: string, eventId: EventId, tell: (resetAt: number) => void): (() => void) =>
  onSnapshot(
    getUserPrivateDoc({ docId: userId }),
    (account) => tell(resetTimeOf(account, eventId)),
    () => {},
  );
