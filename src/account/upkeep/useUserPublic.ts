/*
 * Fills the signed-in user's public state from two sources: a listener on the public document and,
 * if the config flag is on, the profile of the user-data service. Both pass their record through
 * withOwnChanges before it reaches userPublicSelect, so an older answer doesn't undo a change that
 * is still being written. The document as read, without those changes, is kept in
 * storedPublicState. Each effect stops its own work when its account or settings change.
 */
import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { useAdminApiMode } from '@/core/admin/flags';
import { useConfigBoolean } from '@/core/hooks';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { keepTrying } from '@/core/waiting';
import { onSnapshot } from '@/platform/documents';
import { userDataService } from '@/services/serviceFetch';
import { fetchMysqlOwnPublicProfile } from '@/services/userData';
import { documentsService } from '@/services/watched';
import { withOwnChanges } from '../profile/profileChange';
import { completePublicRecord } from '../records/completePublicRecord';
import { storedPublicState } from '../state';
import { readUserPublic } from '../userRecord';
import { useUserRef } from '../useUserRef';

/** While profiles are read from the user-data service, its name and photo come first. */
function useServiceProfile(): void {
  const isFromService = useConfigBoolean('mysql_read_profiles');
  const userId = useAtomValue(userAuthDocIdSelect);
  const mode = useAdminApiMode();

  useEffect(() => {
    if (!isFromService || !userId) return undefined;
    let isOutdated = false;
    const stopTrying = keepTrying(userDataService, async () => {
      const profile = readUserPublic(await fetchMysqlOwnPublicProfile(mode, userId));
      // Thrown rather than skipped, so that keepTrying sees a failed attempt.
      if (!profile) throw new Error('No profile');
      // Read after the fetch, so that fields which changed meanwhile are kept. Only name and photo
      // are replaced, and null or undefined falls back: a profile with name null leaves an own
      // name 'Ann' in place.
      const own = store.get(userPublicSelect);
      if (isOutdated) return;
      const record = { ...own, name: profile.name ?? own.name, photo: profile.photo ?? own.photo };
      store.set(userPublicSelect, withOwnChanges(userId, record));
    });
    return () => {
      isOutdated = true;
      stopTrying();
    };
  }, [isFromService, userId, mode]);
}

/** Keeps the signed-in user's public record complete, and follows it. */
export function useUserPublic(): void {
  const { userPublicRef } = useUserRef();
  useServiceProfile();

  useEffect(() => {
    if (!userPublicRef) return undefined;
    let isOutdated = false;
    // The check is passed as a function, because a plain boolean would stay false after the
    // cleanup below has run.
    const stopCompleting = keepTrying(documentsService, () => completePublicRecord(userPublicRef, () => isOutdated));
    const stopListening = onSnapshot(
      userPublicRef,
      (snapshot) => {
        const record = readUserPublic(snapshot.data());
        // A snapshot that can't be read as a public record leaves both states as they were.
        if (!record) return;
        store.set(storedPublicState, record);
        store.set(userPublicSelect, withOwnChanges(userPublicRef.id, record));
      },
      () => {},
    );
    return () => {
      isOutdated = true;
      stopCompleting();
      stopListening();
      // The stored record belongs to the reference that is being left, so it must not remain for
      // the next account.
      store.set(storedPublicState, undefined);
    };
  }, [userPublicRef]);
}
