/*
 * Answers POST requests under /services/auth/ by looking up the last path segment in a table of
 * calls and sending back the result as the body. The table turns untyped body fields into
 * arguments for `accounts`, and most entries pass the account they get through `toSession`. Calls
 * that act for the person asking take the account from `core.accountOf(request)` rather than from
 * the body.
 */
import { HttpError, type Facility, type ServiceRequest } from '../http.ts';
import type { Core } from '../userdata/core.ts';

type Body = {
  email?: unknown;
  password?: unknown;
  credential?: unknown;
  customToken?: unknown;
  refreshToken?: unknown;
  provider?: unknown;
  person?: unknown;
  displayName?: unknown;
};

export function createAuthFacility(core: Core): Facility {
  const { accounts } = core;

  const signIn = ({ credential, customToken, email, password }: Body) => {
    // The first field that is filled in decides: a credential wins over a custom token, and email
    // with password is the last resort.
    if (credential) return accounts.fromCredential(credential);
    if (customToken) return accounts.fromCustomToken(customToken);
    return accounts.signInWithPassword(String(email ?? ''), String(password ?? ''));
  };

  const calls: Record<string, (body: Body, request: ServiceRequest) => unknown> = {
    'sign-up': ({ email, password }) =>
      accounts.toSession(
        email === undefined ? accounts.signUpAnonymously() : accounts.signUp(String(email), String(password ?? '')),
      ),
    'sign-in': (body) => accounts.toSession(signIn(body)),
    token: ({ refreshToken }) => accounts.toSession(accounts.fromRefreshToken(refreshToken)),
    reauthenticate({ credential }, request) {
      const account = accounts.fromCredential(credential);
      // A valid credential is not enough here: it must lead to the same uid as the request.
      if (account.uid !== core.accountOf(request).uid) {
        throw new HttpError(400, 'auth/user-mismatch', 'The credential belongs to another person.');
      }
      return accounts.toSession(account);
    },
    profile: ({ displayName }, request) =>
      accounts.toSession(accounts.rename(core.accountOf(request), String(displayName ?? ''))),
    delete(_body, request) {
      accounts.delete(core.accountOf(request).uid);
      return {};
    },
    people: () => accounts.people.flatMap(({ id, name, email, about }) => (about ? [{ id, name, email, about }] : [])),
    'person-token': ({ provider, person }) => ({
      token: accounts.personToken(provider === 'apple.com' ? 'apple.com' : 'google.com', person),
    }),
  };

  return {
    async handle(request) {
      const name = /^\/services\/auth\/([\w-]+)$/.exec(request.path)?.[1];
      // `Object.hasOwn` keeps inherited names such as "constructor" from counting as calls.
      if (!name || request.method !== 'POST' || !Object.hasOwn(calls, name)) return undefined;
      return { body: calls[name]?.(((await request.json()) ?? {}) as Body, request) };
    },
  };
}
