import { useSyncExternalStore } from 'react';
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

function followSendLock(onChange: () => void): () => void {
  let timer: ReturnType<typeof setInterval> | undefined;
  const follow = () => {
    clearInterval(timer);
    const { ban, mute } = store.get(userPublicSelect);
    // It ends by itself, and an answer may correct the clock by which it does.
    if (ban || mute) timer = setInterval(onChange, times.second);
    onChange();
  };
  const stopListening = store.sub(userPublicSelect, follow);
  follow();
  return () => {
    stopListening();
    clearInterval(timer);
  };
}

const readSendLock = () => getSendLock();

/** `getSendLock` for a component, which is drawn again as soon as the user is free. */
export const useSendLock = (): number | null => useSyncExternalStore(followSendLock, readSendLock);

/** Administrators see until when a sender had to wait. Without the stamp the message is still sent. */
export function stampSendLock(field: 'lockSendChat' | 'lockSendComment'): void {
  const docId = store.get(userAuthDocIdSelect);
  if (!docId || !store.get(userIsSignInSelect)) return;
  const end = serviceNow() + getConfigNumber(field);
  updateDoc(getUserPublicDoc({ docId }), { [field]: end }).catch((error: unknown) => recordFailure(field, error));
}
