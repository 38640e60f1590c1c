import type { Asker } from '@/core/shared/asked';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { keepTrying } from '@/core/waiting';
import { auth } from '@/platform/auth';
import { getUserPublicDoc } from '@/services/paths';
import { authService, documentsService } from '@/services/watched';
import { completePublicRecord } from '../records/completePublicRecord';
import { nameAccount } from '../session/signInChanges';

/** Apple tells a person's name once, so an account without one takes it for good. */
export function keepAppleName(me: Asker, displayName: string): void {
  keepTrying(authService, async () => {
    if (!me.isHere()) return;
    await nameAccount(me, displayName);
    const { uid } = me;
    if (!uid) return;
    store.set(userAuthSelect, auth().currentUser);
    // By now the account may have a public record without a name.
    keepTrying(documentsService, () => completePublicRecord(getUserPublicDoc({ docId: uid }), () => !me.isHere()));
  });
}
