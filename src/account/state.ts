import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import type { UserPublic } from '@/core/shared/userState';

/** Other people's public records as an action or a refresh read them last; they hold over what was read before. */
export const usersState = keyedFamily(
  (uid: string) => uid,
  () => atom<UserPublic | null>(null),
);

/** The signed-in user's own public record as the documents told it last. */
export const storedPublicState = atom<UserPublic | undefined>(undefined);
