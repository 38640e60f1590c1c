import { getPersonToken } from './localServices/people';
import { choosePerson } from './standIns/personChooser';
import type { GoogleSignIn } from './types/signIn';

export type { GoogleSignInResponse } from './types/signIn';

export const GoogleSignin: GoogleSignIn = {
  configure() {},
  hasPlayServices: async () => true,
  async signIn() {
    const person = await choosePerson('google.com');
    if (!person) return { type: 'cancelled', data: null };
    return { type: 'success', data: { idToken: await getPersonToken('google.com', person.id) } };
  },
  revokeAccess: async () => null,
  signOut: async () => null,
};
