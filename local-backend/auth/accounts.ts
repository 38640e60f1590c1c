/*
 * Keeps the accounts of the local sign-in service in a journal table and issues and checks the
 * tokens that go with them. Sign-in methods turn a password, a provider's credential or a token
 * into an account, and toSession turns that account into what the client receives. People of the
 * seed get their account on demand through ofPerson, in the same table as those who sign up. A
 * refused request ends in an HttpError with an auth/ code, and changes replace the whole record
 * under its uid.
 */
import { randomBytes } from 'node:crypto';
import { HttpError } from '../http.ts';
import type { Journal } from '../userdata/journal.ts';
import { joinedAt, type Person } from '../userdata/people.ts';
import { createTokens, hashPassword, isPassword, type TokenKind } from './tokens.ts';

/**
 * A missing isDisabled means enabled. Only sign-up with a password sets passwordHash, so anonymous
 * accounts and those of the seed have none.
 */
export type Account = {
  uid: string;
  isAnonymous: boolean;
  displayName: string | null;
  email: string | null;
  photoURL: string | null;
  /** "apple.com", "google.com" or "password". */
  providers: string[];
  createdAt: number;
  isDisabled?: boolean;
  passwordHash?: string;
};

export type Accounts = ReturnType<typeof createAccounts>;

const HOUR = 3_600_000;
const YEAR = 365 * 24 * HOUR;
const LEAST_PASSWORD = 6;

/**
 * The type never lets callers use this as a value, as in "?? fail(...)", without widening their
 * result. With "weak-password" it throws status 400 and the code auth/weak-password.
 */
const fail = (code: string, message: string, status = 400): never => {
  throw new HttpError(status, `auth/${code}`, message);
};

const normalised = (email: string): string => email.trim().toLowerCase();

export function createAccounts(journal: Journal, keyFile: string, now: () => number, people: readonly Person[]) {
  const accounts = journal.table<Account>('accounts');
  const tokens = createTokens(keyFile, now);
  // Only the argument is normalised, so the seed has to hold its addresses trimmed and in lower
  // case.
  const personByEmail = (email: string) => people.find((person) => person.email === normalised(email));

  // Goes through the whole table. Accounts without an address hold null, which equals no text, so
  // they never match.
  const withEmail = (email: string): Account | undefined => {
    for (const account of accounts.values()) if (account.email === normalised(email)) return account;
    return undefined;
  };

  function create(fields: Partial<Account>): Account {
    // The given fields come last and win over the defaults; that is how ofPerson sets its own uid
    // and createdAt.
    const account: Account = {
      uid: randomBytes(14).toString('hex'),
      isAnonymous: false,
      displayName: null,
      email: null,
      photoURL: null,
      providers: [],
      createdAt: now(),
      ...fields,
    };
    accounts.set(account.uid, account);
    return account;
  }

  /** The account that a person of the seed has, made when they first sign in. */
  const ofPerson = (person: Person, provider?: string): Account => {
    const { id, name, email } = person;
    // Apple's tokens name nobody.
    const displayName = (provider !== 'apple.com' && name) || null;
    // These count only when the account is made. Somebody who first came through Apple keeps the
    // name null, even after google.com is linked.
    const fields = { uid: id, displayName, email, createdAt: joinedAt(person, now()) };
    const known = accounts.get(id) ?? create(fields);
    // A plain lookup or a provider already linked writes nothing. Otherwise ["google.com"]
    // followed by a sign-in through Apple becomes ["google.com", "apple.com"].
    if (!provider || known.providers.includes(provider)) return known;
    const linked = { ...known, providers: [...known.providers, provider] };
    accounts.set(id, linked);
    return linked;
  };

  /** Nobody for an account that is gone or disabled. */
  const active = (uid: string): Account | undefined => {
    const account = accounts.get(uid);
    return account?.isDisabled ? undefined : account;
  };

  // For signing in, where the client has to learn why it was refused; active gives undefined in
  // both cases instead.
  const usable = (account: Account | undefined): Account => {
    if (!account) return fail('user-not-found', 'There is no such user.');
    return account.isDisabled ? fail('user-disabled', 'The account is disabled.') : account;
  };

  /** What the client keeps of a signed-in account. */
  const toSession = (account: Account) => {
    // Fields are picked by name so that passwordHash and isDisabled stay here. A new field reaches
    // the client only if it is added below too.
    const { uid, isAnonymous, displayName, email, photoURL, providers, createdAt } = account;
    return {
      account: {
        uid,
        isAnonymous,
        displayName,
        email,
        photoURL,
        providerData: providers.map((providerId) => ({ providerId, uid, displayName, email, photoURL })),
        metadata: { creationTime: new Date(createdAt).toUTCString() },
      },
      refreshToken: tokens.issue('refresh', uid, YEAR),
      idToken: tokens.issue('id', uid, HOUR),
      expiresIn: HOUR,
    };
  };

  const fromCredential = (credential: unknown): Account => {
    const { providerId, token } = (credential ?? {}) as { providerId?: unknown; token?: unknown };
    // Any other provider, or no credential at all, leaves this undefined; then no person is found
    // and the answer is invalid-credential.
    const provider = providerId === 'apple.com' || providerId === 'google.com' ? providerId : undefined;
    const subject = provider && tokens.verify(provider, token);
    const person = people.find(({ id }) => id === subject);
    return person ? usable(ofPerson(person, provider)) : fail('invalid-credential', 'The credential is not valid.');
  };

  return {
    active,
    people,
    ofPerson,
    toSession,
    fromCredential,
    signUpAnonymously: () => create({ isAnonymous: true }),
    signUp(email: string, password: string): Account {
      if (!/^[^\s@]+@[^\s@]+$/.test(email.trim())) return fail('invalid-email', 'The address is badly formatted.');
      // The seed is asked as well, because its people own their addresses before they have an
      // account in the table.
      if (withEmail(email) || personByEmail(email)) return fail('email-already-in-use', 'The address is in use.');
      if (password.length < LEAST_PASSWORD) return fail('weak-password', 'The password is too short.');
      return create({ email: normalised(email), providers: ['password'], passwordHash: hashPassword(password) });
    },
    signInWithPassword(email: string, password: string): Account {
      const account = withEmail(email);
      // An unknown address, an account without a password and a wrong password all get the same
      // answer. That an account is disabled is told only after the right password.
      const isRight = account?.passwordHash !== undefined && isPassword(password, account.passwordHash);
      return isRight ? usable(account) : fail('invalid-credential', 'The address or the password is wrong.');
    },
    // Makes the kind of token that fromCredential takes, valid for an hour.
    personToken(provider: TokenKind, id: unknown): string {
      const person = people.find((known) => known.id === id);
      return person ? tokens.issue(provider, person.id, HOUR) : fail('user-not-found', 'There is no such person.');
    },
    customToken: (uid: string) => tokens.issue('custom', uid, HOUR),
    // The inner call goes to the function above, not to this method. If the table has no match, a
    // person of the seed gets their account here, so a lookup can write.
    withEmail(email: string): Account | undefined {
      const person = personByEmail(email);
      return withEmail(email) ?? (person && ofPerson(person));
    },
    // A token that yields no uid fails first; usable then refuses an account deleted or disabled
    // since the token was issued.
    fromCustomToken: (token: unknown) =>
      usable(accounts.get(tokens.verify('custom', token) ?? fail('invalid-custom-token', 'The token is not valid.'))),
    fromRefreshToken: (token: unknown) =>
      usable(accounts.get(tokens.verify('refresh', token) ?? fail('invalid-user-token', 'Sign in again.'))),
    /** Who sends a request; nobody without a valid token. */
    fromIdToken: (token: unknown) => active(tokens.verify('id', token) ?? ''),
    // Stores a copy, so the account passed in keeps its old name and callers go on with the
    // returned one.
    rename(account: Account, displayName: string): Account {
      const renamed = { ...account, displayName };
      accounts.set(account.uid, renamed);
      return renamed;
    },
    // An unknown uid is passed over silently. Tokens already issued are not touched, but their
    // account is looked up at each use, so the change counts from the next one.
    disable(uid: string, isDisabled: boolean): void {
      const account = accounts.get(uid);
      if (account) accounts.set(uid, { ...account, isDisabled });
    },
    // Somebody of the seed gets a fresh account at the next sign-in through a provider.
    delete: (uid: string) => accounts.delete(uid),
  };
}
