import { atom } from 'jotai';
import { RESET } from 'jotai/utils';
import type { AuthUser } from '@/platform/auth';
import { personState } from './person';

type AuthState = {
  user: AuthUser | null;
  /** The user id, also the id of the user's documents. */
  docId: string | null;
  isSingIn: boolean;
  isAnonymous: boolean;
  name: string | null;
  email: string | null;
  photo: string | null;
};

const noUser: AuthState = {
  user: null,
  docId: null,
  isSingIn: false,
  isAnonymous: true,
  name: null,
  email: null,
  photo: null,
};

export const authState = atom<AuthState>(noUser);

/** Rises whenever the account got no proof for a call: it may have been closed elsewhere. */
export const refusedProofsState = atom(0);

/** The user's own entry, else the first that a linked provider has. */
function profileText(user: AuthUser, field: 'displayName' | 'email' | 'photoURL'): string {
  return user[field] || user.providerData.map((provider) => provider[field]).find(Boolean) || '';
}

export const userAuthSelect = atom(
  (get) => get(authState).user,
  (_get, set, user: AuthUser | null | typeof RESET) => {
    if (user === null || user === RESET) {
      set(authState, noUser);
      return;
    }
    set(personState, user.isAnonymous ? null : user.uid);
    set(authState, {
      user,
      docId: user.uid,
      isSingIn: !user.isAnonymous,
      isAnonymous: user.isAnonymous,
      name: profileText(user, 'displayName'),
      email: profileText(user, 'email'),
      photo: profileText(user, 'photoURL'),
    });
  },
);

export const userAuthDocIdSelect = atom((get) => get(authState).docId);
export const userIsAnonymousSelect = atom((get) => get(authState).isAnonymous);
/** Null for a visitor. */
export const accountIdSelect = atom((get) => (get(authState).isAnonymous ? null : get(authState).docId));
export const userIsSignInSelect = atom((get) => get(authState).isSingIn);
