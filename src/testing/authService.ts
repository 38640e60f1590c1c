/** What goes wrong at a step. */
export type Fault = 'fails' | 'late' | 'answer lost';

/**
 * `getIdToken` and `delete` look the uid up in the shared `accounts`, so an object that is still
 * held after its account went notices it.
 */
type FakeUser = {
  uid: string;
  isAnonymous: boolean;
  providerData: [];
  metadata: object;
  getIdToken(): Promise<string>;
  delete(): Promise<unknown>;
};

/** The authentication service, and whatever else a test lets run as steps; "signIn 2" goes wrong the second time only. */
export const authService = {
  faults: {} as Record<string, Fault | undefined>,
  runs: {} as Record<string, number>,
  accounts: new Set<string>(),
  user: null as FakeUser | null,
  listeners: new Set<(user: FakeUser | null) => void>(),

  // Starts the counts afresh but leaves the accounts, the user and the listeners, so whoever was
  // signed in stays so.
  reset(faults: Record<string, Fault> = {}): void {
    Object.assign(authService, { faults, runs: {} });
  },

  change(user: FakeUser | null): { user: FakeUser | null } {
    authService.user = user;
    for (const listener of authService.listeners) listener(user);
    return { user };
  },

  // Counts the run before anything can go wrong, then looks for a fault under the plain name and
  // after that under the numbered one: with "signIn 2" set to 'fails', the first run finds nothing
  // and the second throws. 'fails' throws before the work, 'answer lost' after it, so there the
  // change has happened although the caller gets an error.
  async step<T>(name: string, work: () => T): Promise<T> {
    const { faults, runs } = authService;
    runs[name] = (runs[name] ?? 0) + 1;
    const fault = faults[name] ?? faults[`${name} ${runs[name]}`];
    if (fault === 'late') await new Promise((resolve) => setTimeout(resolve, 9000));
    if (fault === 'fails') throw new Error(`${name} failed`);
    const result = work();
    if (fault === 'answer lost') throw new Error(`${name} was lost`);
    return result;
  },

  createAccount(uid: string, isAnonymous = false): FakeUser {
    const { accounts, step, change } = authService;
    accounts.add(uid);
    return {
      uid,
      isAnonymous,
      providerData: [],
      metadata: {},
      getIdToken: async () => {
        if (!accounts.has(uid)) throw Object.assign(new Error('gone'), { code: 'auth/user-not-found' });
        return 'token';
      },
      // If this answer is lost, the uid is already out of `accounts` but `change(null)` doesn't
      // run: the user stays signed in while `getIdToken` rejects.
      delete: () => step('delete', () => accounts.delete(uid)).then(() => change(null)),
    };
  },
};

const { step, change, createAccount } = authService;

/**
 * In the place of `@/platform/auth`. Everybody who signs in is "fan", by a link whom its proof names, and the new
 * anonymous accounts are "guest1"…
 */
export const fakeAuth = {
  AppleAuthProvider: { credential: () => ({}) },
  GoogleAuthProvider: { credential: () => ({}) },
  auth: () => ({ currentUser: authService.user }),
  onAuthStateChanged(_auth: unknown, listener: (user: FakeUser | null) => void) {
    authService.listeners.add(listener);
    listener(authService.user);
    return () => authService.listeners.delete(listener);
  },
  // `step` has raised the count before this work reads it, so the first account after a reset is
  // guest1 again.
  signInAnonymously: () =>
    step('anonymous', () => change(createAccount(`guest${authService.runs.anonymous ?? 0}`, true))),
  signInWithCredential: () => step('signIn', () => change(createAccount('fan'))),
  signInWithCustomToken: (_auth: unknown, uid: string) => step('link', () => change(createAccount(uid))),
  reauthenticateWithCredential: () => step('reauthenticate', () => ({})),
  signOut: () => step('signOut', () => change(null)),
};
