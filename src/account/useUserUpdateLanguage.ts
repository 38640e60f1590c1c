import { useCallback } from 'react';
import { isLanguage, languageAtom } from '@/core/shared/language';
import { store } from '@/core/store';
import { applyLanguageChange } from '@/i18n/applyLanguageChange';
import { getDoc, updateDoc, type DocumentReference } from '@/platform/documents';
import { syncDeviceToMysql, writtenOrKept } from '@/services/userData';
import { useUserRef } from './useUserRef';

/** The account's language is applied at every start, so it is kept whatever the back-ends are otherwise written. */
async function recordWithAccount(reference: DocumentReference, language: string): Promise<void> {
  const stored = (await getDoc(reference)).data();
  if (stored?.added_data) await writtenOrKept(updateDoc(reference, { 'added_data.language': language }));
}

/** Switches the app to another language, and records it with the account and the device. */
export function useUserUpdateLanguage() {
  const { userPrivateRef } = useUserRef();

  const onUserUpdateLanguage = useCallback(
    async (language: unknown): Promise<void> => {
      const isApplied = await applyLanguageChange(language, (next) => store.set(languageAtom, next));
      if (!isApplied || !isLanguage(language)) return;
      await Promise.all([
        userPrivateRef &&
          recordWithAccount(userPrivateRef, language).catch((error: unknown) =>
            console.warn('onUserUpdateLanguage remote failed', error),
          ),
        syncDeviceToMysql({ language }),
      ]);
    },
    [userPrivateRef],
  );

  return { onUserUpdateLanguage };
}
