/*
 * Resets the user state whenever the private record's reference changes, then loads the record
 * under keepTrying. A record with added_data goes into the state, and its language is applied or,
 * if unknown, replaced in the document; a record without added_data gets one made on the device.
 * Since the account can change during any await, the load asks isOutdated again before it touches
 * the state or the document.
 */
import { useEffect } from 'react';
import { accountLanguageState, isLanguage } from '@/core/shared/language';
import { userDefault, userSetSelect, userState, type UserAddedData } from '@/core/shared/userState';
import { store } from '@/core/store';
import { keepTrying } from '@/core/waiting';
import { takeReplyPreferences } from '@/notifications/takeReplyPreferences';
import { getDoc, setDoc, updateDoc, type DocumentReference } from '@/platform/documents';
import { documentsService } from '@/services/watched';
import { isUserPrivate } from '../userRecord';
import { useUserAddedData } from '../useUserAddedData';
import { useUserRef } from '../useUserRef';

type Load = {
  ref: DocumentReference;
  getUserAddedData: () => Promise<UserAddedData | undefined>;
  /** Another account, or none, is signed in by now. */
  isOutdated: () => boolean;
};

async function loadPrivateRecord({ ref, getUserAddedData, isOutdated }: Load): Promise<void> {
  const snapshot = await getDoc(ref);
  // A missing document counts as an empty record, which leads a new user to the last part, where
  // added_data is created.
  const data: unknown = snapshot.data() ?? {};
  if (isOutdated() || !isUserPrivate(data)) return;

  void takeReplyPreferences(data.notificationPreferences);

  const stored = data.added_data;
  if (stored) {
    store.set(userSetSelect, data);
    if (isLanguage(stored.language)) {
      store.set(accountLanguageState, stored.language);
      return;
    }
    const language = (await getUserAddedData())?.language;
    // The update replaces added_data as a whole, so the stored fields are spread in first; without
    // them everything but the language would be lost.
    if (language && !isOutdated()) await updateDoc(ref, { added_data: { ...stored, language } });
    return;
  }

  const added = await getUserAddedData();
  if (!added || isOutdated()) return;
  store.set(userSetSelect, { ...data, added_data: added });
  // Merging keeps fields outside added_data, such as roles.
  await setDoc(ref, { added_data: added }, { merge: true });
}

/** Loads the signed-in user's private record; nothing of one account ever reaches another's. */
export function useUser(): void {
  const { userPrivateRef } = useUserRef();
  const { getUserAddedData } = useUserAddedData();

  useEffect(() => {
    let isOutdated = false;
    store.set(userState, userDefault);
    if (!userPrivateRef) return undefined;
    const stopTrying = keepTrying(documentsService, () =>
      loadPrivateRecord({ ref: userPrivateRef, getUserAddedData, isOutdated: () => isOutdated }),
    );
    return () => {
      isOutdated = true;
      stopTrying();
    };
  }, [userPrivateRef, getUserAddedData]);
}
