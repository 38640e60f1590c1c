import { useAtomValue } from 'jotai';
import { useEffect, useReducer } from 'react';
import { getConfigNumber } from '@/core/remoteConfig/getters';
import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { userPublicSelect } from '@/core/shared/userState';
import { serviceNow } from '@/core/serviceTime';
import { store } from '@/core/store';
import { times } from '@/core/times';
import { isModerationActive, moderationExpiryMs } from '@/core/utils/moderation';
import { updateDoc } from '@/platform/documents';
import { getUserPublicDoc } from '@/services/paths';
import { recordFailure } from '@/services/userData';

/** When the user may write again, in chat and comments; null when nothing forbids it. */
export function getSendLock({ ban, mute } = store.get(userPublicSelect)): number | null {
  return moderationExpiryMs([ban, mute].find((end) => isModerationActive(end)));
}

/** `getSendLock` for a component, which is drawn again as soon as the user is free. */
export function useSendLock(): number | null {
  const end = getSendLock(useAtomValue(userPublicSelect));
  const [, check] = useReducer((count: number) => count + 1, 0);
  useEffect(() => {
    if (end === null) return undefined;
    const timer = setInterval(() => end <= serviceNow() && check(), times.second);
    return () => clearInterval(timer);
  }, [end]);
  return end;
}

/** Administrators see until when a sender had to wait. Without the stamp the message is still sent. */
export function stampSendLock(field: 'lockSendChat' | 'lockSendComment'): void {
  const docId = store.get(userAuthDocIdSelect);
  if (!docId || !store.get(userIsSignInSelect)) return;
  const end = serviceNow() + getConfigNumber(field);
  updateDoc(getUserPublicDoc({ docId }), { [field]: end }).catch((error: unknown) => recordFailure(field, error));
}
