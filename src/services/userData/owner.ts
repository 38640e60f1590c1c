import { getStoredApiMode } from '../api/apiMode';
import { getIdentifiedUser } from './client';

/** An account at a back-end; nobody without one. */
export function currentOwner(): string | undefined {
  const uid = getIdentifiedUser()?.uid;
  return uid && `${uid} ${JSON.stringify(getStoredApiMode())}`;
}

/** What a call has to wait for. It fails when somebody else is there by then: nobody speaks for the one before. */
export async function beforeCall<T>(work: Promise<T>): Promise<T> {
  const owner = currentOwner();
  const result = await work;
  if (currentOwner() !== owner) throw new Error('Somebody else is signed in.');
  return result;
}
