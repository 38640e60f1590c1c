import { auth } from '@/platform/auth';

export const getAuthCreationTime = (): string | null => auth().currentUser?.metadata.creationTime ?? null;

/** Asks the service itself, which is ahead of the atoms. */
export const isAnonymousUserAuth = (): boolean => auth().currentUser?.isAnonymous ?? true;
