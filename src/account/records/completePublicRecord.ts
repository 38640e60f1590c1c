import { authState } from '@/core/shared/authState';
import { DEFAULT_FAN_STARS, type UserPublic } from '@/core/shared/userState';
import { store } from '@/core/store';
import { getFirestore, runTransaction, type DocumentReference } from '@/platform/documents';
import { getAuthCreationTime } from '../currentAccount';
import { readUserPublic } from '../userRecord';

/** What a stored record lacks of the account's name, photo and age. */
function missingOf(stored: UserPublic, account: UserPublic): UserPublic {
  const missing: UserPublic = {};
  if (!stored.name && account.name) missing.name = account.name;
  if (!stored.photo && account.photo) missing.photo = account.photo;
  if (account.memberSince && account.memberSince !== stored.memberSince) missing.memberSince = account.memberSince;
  return missing;
}

/** Creates the public record of a new user and completes an older one, whatever else is written meanwhile. */
export const completePublicRecord = (reference: DocumentReference, isOutdated: () => boolean): Promise<void> =>
  runTransaction(getFirestore(), async (transaction) => {
    const stored = readUserPublic((await transaction.get(reference)).data());
    if (isOutdated()) return;
    const { name, photo } = store.get(authState);
    const memberSince = getAuthCreationTime();
    const account: UserPublic = { name, photo, ...(memberSince && { memberSince }) };
    if (!stored) {
      transaction.set(reference, { ...account, fanStarsAvailable: DEFAULT_FAN_STARS });
    } else {
      const missing = missingOf(stored, account);
      if (Object.keys(missing).length) transaction.update(reference, missing);
    }
  });
