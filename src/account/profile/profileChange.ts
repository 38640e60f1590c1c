import * as v from 'valibot';
import type { Asker } from '@/core/shared/asked';
import { userPublicSelect, type UserPublic } from '@/core/shared/userState';
import { store } from '@/core/store';
import { getFirestore, runTransaction } from '@/platform/documents';
import { getUserPublicDoc } from '@/services/paths';
import { getIdentifiedUser } from '@/services/userData/client';
import { outgoing } from '@/services/userData/outbox';
import { writtenOrKept } from '@/services/userData/write';
import { documentsService } from '@/services/watched';
import { storedPublicState } from '../state';
import { readUserPublic } from '../userRecord';

const fieldName = v.picklist(['name', 'bio', 'photo']);
type Field = v.InferOutput<typeof fieldName>;
const fieldValue = v.nullable(v.string());

/**
 * What a person changes about themselves takes the place only of what it was to replace: without a connection it may
 * wait for days, and something newer may have come from another device.
 */
export const profileChange = outgoing('profile change', {
  label: 'profile',
  params: v.object({ uid: v.string(), field: fieldName, value: fieldValue, over: v.optional(v.array(fieldValue)) }),
  subjectOf: ({ uid, field }) => `profile:${uid}:${field}`,
  join: (earlier, later) => ({ ...later, over: earlier.over && later.over && [...earlier.over, ...later.over] }),
  service: documentsService,
  async send({ uid, field, value, over }) {
    const document = getUserPublicDoc({ docId: uid });
    const stored = await runTransaction(getFirestore(), async (transaction) => {
      const found = readUserPublic((await transaction.get(document)).data())?.[field] || null;
      if (over && ![...over, value].includes(found)) return found;
      transaction.set(document, { [field]: value }, { merge: true });
      return value;
    });
    if (stored !== value && getIdentifiedUser()?.uid === uid) store.set(userPublicSelect, { [field]: stored });
  },
});

/** The own record with what its owner has changed since. */
export const withOwnChanges = (uid: string, record: UserPublic): UserPublic =>
  profileChange
    .kept()
    .filter((change) => change.uid === uid)
    .reduce((changed, { field, value }) => ({ ...changed, [field]: value }), record);

/** Shows at once; fails when it is refused within ten seconds. */
export async function changeProfile(me: Asker, field: Field, value: string | null): Promise<void> {
  const { uid } = me;
  if (!uid || !me.isHere() || !getIdentifiedUser()) return;
  const shown = store.get(userPublicSelect)[field] || null;
  const stored = store.get(storedPublicState);
  const over = stored && [stored[field] || null, shown];
  const change = profileChange.keep({ uid, field, value, over });
  store.set(userPublicSelect, { [field]: value });
  try {
    await writtenOrKept(change);
  } catch (error) {
    if (me.isHere()) store.set(userPublicSelect, { [field]: shown });
    throw error;
  }
}
