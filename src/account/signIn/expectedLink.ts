import { getObject, setValue } from '@/core/persisted';
import { day } from '@/core/times';
import { auth } from '@/platform/auth';

const KEY = 'magicLinkRequest';

type Request = { at?: unknown; uid?: unknown } | null;

const currentUser = (): string | undefined => auth().currentUser?.uid;

export const expectMagicLink = (): void => setValue(KEY, { at: Date.now(), uid: currentUser() });

/**
 * Whether this device asked for a link lately, and nobody has signed in or out since. Anybody can send one, and it
 * would open the sender's account.
 */
export function isMagicLinkExpected(): boolean {
  const { at, uid } = getObject<Request>(KEY) ?? {};
  return typeof at === 'number' && Date.now() - at < day && uid === currentUser();
}
