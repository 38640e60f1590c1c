/*
 * Turns the sign-in state into the references of the user's private and public documents, which
 * are either both there or both null.
 */
import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import { userAuthDocIdSelect, userIsAnonymousSelect } from '@/core/shared/authState';
import type { DocumentReference } from '@/platform/documents';
import { getUserPrivateDoc, getUserPublicDoc } from '@/services/paths';

type UserRefs = { userPrivateRef: DocumentReference | null; userPublicRef: DocumentReference | null };

/** The documents of the signed-in user; anonymous users have none. */
export function useUserRef(): UserRefs {
  const docId = useAtomValue(userAuthDocIdSelect);
  const isAnonymous = useAtomValue(userIsAnonymousSelect);
  // The same pair is kept until the id or the anonymity changes; `useUserAddedData` builds its
  // callback anew for each new `userPrivateRef`.
  return useMemo(() => {
    if (!docId || isAnonymous) return { userPrivateRef: null, userPublicRef: null };
    return { userPrivateRef: getUserPrivateDoc({ docId }), userPublicRef: getUserPublicDoc({ docId }) };
  }, [docId, isAnonymous]);
}
