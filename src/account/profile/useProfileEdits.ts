import { useMemo } from 'react';
import { userPublicSelect, type UserPublic } from '@/core/shared/userState';
import { store } from '@/core/store';
import { updateDoc } from '@/platform/documents';
import { writtenOrKept } from '@/services/userData';
import { useUserRef } from '../useUserRef';

export const MAX_BIO = 350;

/** What the signed-in user changes about how others see them; the own record follows by itself. */
export function useProfileEdits() {
  const { userPublicRef } = useUserRef();
  return useMemo(() => {
    const update = async (change: UserPublic): Promise<void> => {
      if (userPublicRef) await writtenOrKept(updateDoc(userPublicRef, change));
    };
    return {
      /** An empty name changes nothing. */
      onUserUpdateName: async (name: string) => {
        if (name && name !== store.get(userPublicSelect).name) await update({ name });
      },
      onUserUpdateBio: (bio: string) => update({ bio: bio.slice(0, MAX_BIO) || null }),
      onUserUpdatePhoto: (url: string | null) => update({ photo: url || null }),
    };
  }, [userPublicRef]);
}
