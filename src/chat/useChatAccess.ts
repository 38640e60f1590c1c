import { useAtomValue } from 'jotai';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userAuthDocIdSelect, userIsAnonymousSelect, userIsSignInSelect } from '@/core/shared/authState';

/** Chat is for people with an account. */
export const useCanEnterChat = (): boolean => useAtomValue(userIsSignInSelect);

export function useChatDisabled() {
  const isChat = useAdminKeySelector('isChat');
  const isAnonymous = useAtomValue(userIsAnonymousSelect);
  const docId = useAtomValue(userAuthDocIdSelect);
  return {
    /** Chat is switched off for everybody. */
    isChatDisabled: !isChat,
    /** The viewer has no account to take part with. */
    isChatLock: isAnonymous || !docId,
  };
}
