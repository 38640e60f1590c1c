import { useCallback } from 'react';
import { userPublicSelect, type UserPublic } from '@/core/shared/userState';
import { store } from '@/core/store';
import { updateDoc } from '@/platform/documents';
import { fanName } from '@/services/fanName';
import { writtenOrKept } from '@/services/userData';
import { MAX_BIO } from '../userRecord';
import { useUserRef } from '../useUserRef';

// What the signed-in user changes about how others see them. The own record follows by itself.

function useUpdate() {
  const { userPublicRef } = useUserRef();
  return useCallback(
    async (change: UserPublic): Promise<void> => {
      if (userPublicRef) await writtenOrKept(updateDoc(userPublicRef, change));
    },
    [userPublicRef],
  );
}

/** A name that others would read as none changes nothing. */
export function useUserUpdateName() {
  const update = useUpdate();
  const onUserUpdateName = useCallback(
    async (name: string) => {
      if (fanName(name) && name !== store.get(userPublicSelect).name) await update({ name });
    },
    [update],
  );
  return { onUserUpdateName };
}

export function useUserUpdateBio() {
  const update = useUpdate();
  return { onUserUpdateBio: useCallback((bio: string) => update({ bio: bio.slice(0, MAX_BIO) || null }), [update]) };
}

export function useUserUpdatePhoto() {
  const update = useUpdate();
  return { onUserUpdatePhoto: useCallback((url: string | null) => update({ photo: url || null }), [update]) };
}
