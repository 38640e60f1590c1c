/*
 * Takes the signed-in user's edits of name, bio and photo and hands each to `changeProfile` as a
 * single field.
 */
import type { Asker } from '@/core/shared/asked';
import { userPublicSelect } from '@/core/shared/userState';
import { store } from '@/core/store';
import { fanName } from '@/services/fanName';
import { MAX_BIO } from '../userRecord';
import { changeProfile } from './profileChange';

// What the signed-in user changes about how others see them.

const updates = {
  /** A name that others would read as none changes nothing. */
  async onUserUpdateName(me: Asker, name: string): Promise<void> {
    // The name goes on as typed, not as `fanName` returns it, and the name already in the store
    // causes no write.
    if (fanName(name) && name !== store.get(userPublicSelect).name) await changeProfile(me, 'name', name);
  },
  // Cuts before testing for emptiness: text beyond `MAX_BIO` is dropped without an error, and ''
  // becomes null.
  onUserUpdateBio: (me: Asker, bio: string): Promise<void> => changeProfile(me, 'bio', bio.slice(0, MAX_BIO) || null),
  onUserUpdatePhoto: (me: Asker, url: string | null): Promise<void> => changeProfile(me, 'photo', url || null),
};

export const useUserUpdateName = (): Pick<typeof updates, 'onUserUpdateName'> => updates;
export const useUserUpdateBio = (): Pick<typeof updates, 'onUserUpdateBio'> => updates;
export const useUserUpdatePhoto = (): Pick<typeof updates, 'onUserUpdatePhoto'> => updates;
