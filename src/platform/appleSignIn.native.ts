import * as sdk from 'expo-apple-authentication';
import { CryptoDigestAlgorithm, digestStringAsync, randomUUID } from 'expo-crypto';
import { nameFromApple } from './inner/nameFromApple';
import type { AppleAuth } from './types/signIn';

export type { AppleRequest, AppleRequestResponse } from './types/signIn';

export const appleAuth: AppleAuth = {
  Operation: { LOGIN: sdk.AppleAuthenticationOperation.LOGIN },
  Scope: {
    EMAIL: sdk.AppleAuthenticationScope.EMAIL,
    FULL_NAME: sdk.AppleAuthenticationScope.FULL_NAME,
  },
  Error: { CANCELED: 'ERR_REQUEST_CANCELED' },
  /** Apple signs the hash; the authentication service compares it with the nonce itself. */
  async performRequest({ requestedScopes }) {
    const nonce = randomUUID();
    const hash = await digestStringAsync(CryptoDigestAlgorithm.SHA256, nonce);
    const { user, identityToken, fullName } = await sdk.signInAsync({ requestedScopes, nonce: hash });
    return { identityToken, nonce, fullName: nameFromApple(user, fullName && sdk.formatFullName(fullName)) };
  },
};
