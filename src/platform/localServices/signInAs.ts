import type { UserCredential } from '../types/auth';
import { auth, GoogleAuthProvider, signInWithCredential } from './auth';
import { getPersonToken } from './people';

/** Signs in as one of the made-up people ("nora", "mia", ...); for the gallery and tests. */
export async function signInAs(person: string): Promise<UserCredential> {
  return signInWithCredential(auth(), GoogleAuthProvider.credential(await getPersonToken('google.com', person)));
}
