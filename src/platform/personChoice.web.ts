import { auth, signOut } from './localServices/auth';
import { signInAs } from './localServices/signInAs';

/**
 * `?as=nora` signs in as one of the made-up people, `?as=nobody` starts as a new visitor. Only the
 * local services know these people. It ends before the app looks who is signed in.
 */
export async function applyPersonChoice(): Promise<void> {
  const person = new URLSearchParams(globalThis.location.search).get('as');
  if (!person) return;
  const { currentUser } = auth();
  if (person === currentUser?.uid) return;
  try {
    if (person !== 'nobody') await signInAs(person);
    else if (currentUser) await signOut(auth());
  } catch (error) {
    console.warn(`?as=${person}`, error);
  }
}
