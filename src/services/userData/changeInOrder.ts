import { inOrder } from '@/core/utils/inOrder';
import { auth } from '@/platform/auth';

const currentUser = () => auth().currentUser?.uid;

/** As `inOrder`; a change that still waits when somebody else signs in is never sent. */
export function changeInOrder<T>(target: string, call: () => Promise<T>): Promise<T> {
  const uid = currentUser();
  return inOrder(`user data ${target}`, async () => {
    if (currentUser() !== uid) throw new Error('Somebody else is signed in.');
    return call();
  });
}
