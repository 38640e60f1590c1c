import { ServiceError } from './localServices/request';
import { getPersonToken } from './localServices/people';
import { choosePerson } from './standIns/personChooser';

export type AppleRequest = { requestedOperation: number; requestedScopes: number[] };
export type AppleRequestResponse = { identityToken: string | null; nonce: string };

export const appleAuth = {
  Operation: { LOGIN: 1 },
  Scope: { EMAIL: 0, FULL_NAME: 1 },
  Error: { CANCELED: '1001' },
  /** Rejects with the code "1001" when the person closes the window. */
  async performRequest(_request: AppleRequest): Promise<AppleRequestResponse> {
    const person = await choosePerson('apple.com');
    if (!person) throw new ServiceError(appleAuth.Error.CANCELED, 'The person closed the window.');
    return { identityToken: await getPersonToken('apple.com', person.id), nonce: '' };
  },
};
