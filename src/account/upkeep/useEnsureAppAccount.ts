import { useAtomValue } from 'jotai';
import { useEffect, useRef } from 'react';
import { useAdminApiMode, type ApiMode } from '@/core/admin/flags';
import { errorText, logLine } from '@/core/crashLog';
import { userAuthDocIdSelect, userIsAnonymousSelect } from '@/core/shared/authState';
import { keepTrying } from '@/core/waiting';
import { userDataService } from '@/services/serviceFetch';
import { getIdentifiedUser, syncAppAccount } from '@/services/userData';

/** Who is signed in with an account, and where; nobody for anonymous users. */
export function useAccountKey(): { userId: string | null; mode: ApiMode; key: string | null } {
  const docId = useAtomValue(userAuthDocIdSelect);
  const isAnonymous = useAtomValue(userIsAnonymousSelect);
  const mode = useAdminApiMode();
  const userId = isAnonymous ? null : docId;
  return { userId, mode, key: userId && [userId, mode.stage, mode.local, mode.vultr].join(':') };
}

let latestSync: Promise<void> = Promise.resolve();

/** Settles when the user-data service has heard of the account, or can't hear of it. */
export const awaitAppAccountSync = (): Promise<void> => latestSync;

async function syncAccount(userId: string, mode: ApiMode): Promise<void> {
  const user = getIdentifiedUser();
  const token = await user?.getIdToken();
  if (!token || getIdentifiedUser()?.uid !== userId) return;
  const { isOk, status } = await syncAppAccount(mode, token);
  if (!isOk) throw new Error(String(status));
}

/** Tells the user-data service once which account is in use. */
export function useEnsureAppAccount(): void {
  const { userId, mode, key } = useAccountKey();
  const syncedKey = useRef<string>(undefined);

  useEffect(() => {
    if (!userId || !key || key === syncedKey.current) return undefined;
    return keepTrying(userDataService, () => {
      const sync = syncAccount(userId, mode);
      latestSync = sync.then(
        () => void (syncedKey.current = key),
        (error: unknown) => logLine(`app account sync failed: ${errorText(error)}`),
      );
      return sync;
    });
  }, [userId, mode, key]);
}
