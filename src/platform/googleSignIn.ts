import { getPersonToken } from './localServices/people';
import { choosePerson } from './standIns/personChooser';

export type GoogleSignInResponse =
  | { type: 'success'; data: { idToken: string | null } }
  | { type: 'cancelled'; data: null };

export const GoogleSignin = {
  configure(_options: { webClientId: string }): void {},
  hasPlayServices: async (_options?: { showPlayServicesUpdateDialog: boolean }): Promise<boolean> => true,
  async signIn(): Promise<GoogleSignInResponse> {
    const person = await choosePerson('google.com');
    if (!person) return { type: 'cancelled', data: null };
    return { type: 'success', data: { idToken: await getPersonToken('google.com', person.id) } };
  },
  revokeAccess: async (): Promise<null> => null,
  signOut: async (): Promise<null> => null,
};
