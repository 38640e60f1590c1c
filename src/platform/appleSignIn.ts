import { nameFromApple } from './inner/nameFromApple';
import { createKeyValueStore } from './keyValue';
import { getPersonToken } from './localServices/people';
import { ServiceError } from './localServices/request';
import { choosePerson } from './standIns/personChooser';
import type { AppleAuth } from './types/signIn';

export type { AppleRequest, AppleRequestResponse } from './types/signIn';

/** Whose name Apple has told already. */
const told = createKeyValueStore('apple_names');

export const appleAuth: AppleAuth = {
  Operation: { LOGIN: 1 },
  Scope: { EMAIL: 0, FULL_NAME: 1 },
  Error: { CANCELED: 'ERR_REQUEST_CANCELED' },
  async performRequest() {
    const person = await choosePerson('apple.com');
    if (!person) throw new ServiceError(appleAuth.Error.CANCELED, 'The person closed the window.');
    const identityToken = await getPersonToken('apple.com', person.id);
    const fullName = nameFromApple(person.id, told.contains(person.id) ? null : person.name);
    told.set(person.id, true);
    return { identityToken, nonce: '', fullName };
  },
};
