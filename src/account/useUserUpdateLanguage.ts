import { useCallback } from 'react';
import { asked, type Asker } from '@/core/shared/asked';
import { isLanguage, languageAtom } from '@/core/shared/language';
import { userState } from '@/core/shared/userState';
import { store } from '@/core/store';
import { applyLanguageChange } from '@/i18n/applyLanguageChange';
import { getDoc, updateDoc, type DocumentReference } from '@/platform/documents';
import { syncDeviceToMysql, writtenOrKept } from '@/services/userData';
import { useUserRef } from './useUserRef';

/** The account's language is applied at every start, so it is kept whatever the back-ends are otherwise written. */
async function recordWithAccount(me: Asker, reference: DocumentReference, language: string): Promise<void> {
  // Nobody waits for a record that is known: the app may be closed before it comes.
  const hasRecord = Boolean(store.get(userState).added_data ?? (await me.after(getDoc(reference))).data()?.added_data);
  if (hasRecord) await writtenOrKept(updateDoc(reference, { 'added_data.language': language }));
}

/** Switches the app to another language, and records it with the account and the device. */
export function useUserUpdateLanguage() {
  const { userPrivateRef } = useUserRef();

  const onUserUpdateLanguage = useCallback(
    (language: unknown): Promise<void> =>
      asked(async (me) => {
        const isApplied = await applyLanguageChange(language, (next) => store.set(languageAtom, next), me.isHere);
        if (!isApplied || !isLanguage(language)) return;
        await Promise.all([
          userPrivateRef &&
            recordWithAccount(me, userPrivateRef, language).catch((error: unknown) =>
              console.warn('onUserUpdateLanguage remote failed', error),
            ),
          syncDeviceToMysql(me, { language }),
        ]);
      }),
    [userPrivateRef],
  );

  return { onUserUpdateLanguage };
}
