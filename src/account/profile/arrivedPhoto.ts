import * as v from 'valibot';
import { startPatience } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import { updateDoc } from '@/platform/documents';
import { getDownloadURL, getStorage, ref } from '@/platform/storage';
import { getUserPublicDoc } from '@/services/paths';
import { outgoing } from '@/services/userData/outbox';

/**
 * An upload that was given up, or whose answer was lost, may have arrived all the same. Then everybody sees the new
 * picture, so it has to be the one that its owner sees, too.
 */
export const arrivedPhoto = outgoing('arrived photo', {
  label: 'profile photo',
  params: v.object({ uid: v.string(), path: v.string() }),
  subjectOf: ({ path }) => path,
  join: (_earlier, later) => later,
  async send({ uid, path }) {
    // The service may still be at it.
    await timeout(startPatience);
    const photo = await getDownloadURL(ref(getStorage(), path)).catch((error: { code?: string }) => {
      if (error.code !== 'storage/object-not-found') throw error;
    });
    if (photo) await updateDoc(getUserPublicDoc({ docId: uid }), { photo });
  },
});
