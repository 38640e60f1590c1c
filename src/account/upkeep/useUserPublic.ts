import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useConfigBoolean } from '@/core/hooks';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { onSnapshot } from '@/platform/documents';
import { fetchMysqlOwnPublicProfile } from '@/services/userData';
import { completePublicRecord } from '../records/completePublicRecord';
import { readUserPublic } from '../userRecord';
import { useUserRef } from '../useUserRef';

/** While profiles are read from the user-data service, its name and photo come first. */
function useServiceProfile(): void {
  const isFromService = useConfigBoolean('mysql_read_profiles');
  const userId = useAtomValue(userAuthDocIdSelect);
  const mode = useAdminApiMode();

  useEffect(() => {
    if (!isFromService || !userId) return;
    let isOutdated = false;
    void fetchMysqlOwnPublicProfile(mode, userId).then((profile) => {
      if (!profile || isOutdated) return;
      const own = store.get(userPublicSelect);
      store.set(userPublicSelect, { ...own, name: profile.name ?? own.name, photo: profile.photo ?? own.photo });
    });
    return () => {
      isOutdated = true;
    };
  }, [isFromService, userId, mode]);
}

/** Keeps the signed-in user's public record complete, and follows it. */
export function useUserPublic(): void {
  const { userPublicRef } = useUserRef();
  useServiceProfile();

  useEffect(() => {
    if (!userPublicRef) return;
    let isOutdated = false;
    completePublicRecord(userPublicRef, () => isOutdated).catch(() => {
      // The next launch or sign-in does it.
    });
    const stopListening = onSnapshot(
      userPublicRef,
      (snapshot) => {
        const record = readUserPublic(snapshot.data());
        if (record) store.set(userPublicSelect, record);
      },
      () => {},
    );
    return () => {
      isOutdated = true;
      stopListening();
    };
  }, [userPublicRef]);
}
