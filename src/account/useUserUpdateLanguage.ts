import { asked, type Asker } from '@/core/shared/asked';
import { accountIdSelect } from '@/core/shared/authState';
import { isLanguage, languageAtom } from '@/core/shared/language';
import { userState } from '@/core/shared/userState';
import { store } from '@/core/store';
import { applyLanguageChange } from '@/i18n/applyLanguageChange';
import { getDoc, updateDoc } from '@/platform/documents';
import { getUserPrivateDoc } from '@/services/paths';
import { syncDeviceToMysql, writtenOrKept } from '@/services/userData';

/** The account's language is applied at every start, so it is kept whatever the back-ends are otherwise written. */
async function recordWithAccount(me: Asker, docId: string, language: string): Promise<void> {
  const reference = getUserPrivateDoc({ docId });
  // Nobody waits for a record that is known: the app may be closed before it comes.
  const hasRecord = Boolean(store.get(userState).added_data ?? (await me.after(getDoc(reference))).data()?.added_data);
  if (hasRecord) await writtenOrKept(updateDoc(reference, { 'added_data.language': language }));
}

async function changeLanguage(me: Asker, language: unknown): Promise<void> {
  const account = store.get(accountIdSelect);
  const isApplied = await applyLanguageChange(language, (next) => store.set(languageAtom, next), me.isHere);
  if (!isApplied || !isLanguage(language)) return;
  await Promise.all([
    account &&
      recordWithAccount(me, account, language).catch((error: unknown) => {
        if (me.isHere()) console.warn('onUserUpdateLanguage remote failed', error);
      }),
    syncDeviceToMysql(me, { language }),
  ]);
}

const languageUpdate = { onUserUpdateLanguage: (language: unknown) => asked((me) => changeLanguage(me, language)) };

/** Switches the app to another language, and records it with the account and the device. */
export const useUserUpdateLanguage = (): typeof languageUpdate => languageUpdate;
