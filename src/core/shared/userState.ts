/*
 * Keeps the user's record in one atom and offers narrower atoms for reading and changing it.
 * Changes are merged into that record, and the public part is read together with the account from
 * authState, which fills gaps without being copied into the record.
 */
import { atom } from 'jotai';
import { RESET } from 'jotai/utils';
import { authState } from './authState';
import type { Language } from './language';

/** The end of a ban or a mute: seconds, or milliseconds for numbers from 1000000000000 on. */
export type ModerationExpiry = number | null | undefined;

export type VotedBoxer = { boxerId: string; votedAt: string };

export type UserAddedData = {
  name: string;
  email: string | null;
  os: string;
  idfa: boolean;
  location: boolean;
  notifications: boolean;
  registration_date: string | null;
  version: string;
  language: Language;
};

export type UserPrivate = {
  roles?: string[];
  added_data?: UserAddedData | null;
  fcmTokens?: string[];
  notificationPreferences?: { comment_replies?: boolean; comment_likes?: boolean };
  votedBoxers?: VotedBoxer[];
};

export type UserPublic = {
  name?: string | null;
  photo?: string | null;
  bio?: string | null;
  memberSince?: string | null;
  fanStarsAvailable?: number;
  votedBoxers?: VotedBoxer[];
  mute?: ModerationExpiry;
  ban?: ModerationExpiry;
  lockSendChat?: ModerationExpiry;
  lockSendComment?: ModerationExpiry;
};

export type User = UserPrivate & { public: UserPublic };

export const DEFAULT_FAN_STARS = 3;

export const userDefault: User = { public: { name: null, photo: null, fanStarsAvailable: DEFAULT_FAN_STARS } };

export const userState = atom<User>(userDefault);

export const userSetSelect = atom(
  (get) => get(userState),
  (get, set, change: Partial<User> | typeof RESET) => {
    // The merge is one level deep: a change that contains `public` replaces the whole public
    // record. To change single public fields, use userPublicSelect. RESET leaves everything as it
    // is.
    if (change !== RESET) set(userState, { ...get(userState), ...change });
  },
);

/** The signed-in user's own public record, with the name and photo of the account where it has none. */
export const userPublicSelect = atom(
  (get): UserPublic => {
    const own = get(userState).public;
    const account = get(authState);
    // Only null and undefined give way to the account's value; an empty name counts as a name and
    // stays.
    return { ...own, name: own.name ?? account.name, photo: own.photo ?? account.photo };
  },
  (get, set, change: Partial<UserPublic> | typeof RESET) => {
    if (change === RESET) return;
    const user = get(userState);
    // Both levels are spread so that untouched fields survive. The stars come from the change,
    // else from the record, else they are 3. A change to 0 stays 0, and an explicit undefined
    // can't erase the count.
    set(userState, {
      ...user,
      public: {
        ...user.public,
        ...change,
        fanStarsAvailable: change.fanStarsAvailable ?? user.public.fanStarsAvailable ?? DEFAULT_FAN_STARS,
      },
    });
  },
);

/**
 * A user without a list of roles is no administrator.
 */
export const isUserAdminSelect = atom((get) => get(userState).roles?.includes('admin') ?? false);
