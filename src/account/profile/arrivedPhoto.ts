import * as v from 'valibot';
import { authState } from '@/core/shared/authState';
import { store } from '@/core/store';
import { startPatience } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import { updateDoc } from '@/platform/documents';
import { getDownloadURL, getStorage, ref } from '@/platform/storage';
import { getUserPublicDoc } from '@/services/paths';
import { isSignedIn } from '@/services/userData/client';
import { outgoing } from '@/services/userData/outbox';
import { storageService } from '@/services/watched';

/**
 * An upload or a removal that was given up, or whose answer was lost, may have arrived all the same. Then everybody sees
 * the new picture or none, so its owner has to see that, too.
 */
export const arrivedPhoto = outgoing('arrived photo', {
  label: 'profile photo',
  params: v.object({ uid: v.string(), path: v.string(), isRemoval: v.optional(v.boolean()) }),
  subjectOf: ({ path }) => path,
  join: (_earlier, later) => later,
  service: storageService,
  async send({ uid, path, isRemoval }) {
    // The service may still be at it.
    await timeout(startPatience);
    const photo = await getDownloadURL(ref(getStorage(), path)).catch((error: { code?: string }) => {
      if (error.code !== 'storage/object-not-found') throw error;
    });
    // The sign-in provider's stands in for a removed one.
    const shown = photo ?? (store.get(authState).photo || null);
    if (photo || isRemoval) await updateDoc(getUserPublicDoc({ docId: uid }), { photo: shown });
  },
});

/** Looks what has arrived, unless the owner hears of it: who has left the account can't show it. */
export function settlePhoto(work: Promise<unknown>, change: { uid: string; path: string; isRemoval?: boolean }): void {
  const isLost = work.then(
    () => {
      if (isSignedIn(change.uid)) throw new Error('It is known to have arrived.');
    },
    () => {},
  );
  void arrivedPhoto.keep(change, isLost);
}
