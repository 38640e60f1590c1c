/*
 * Checks what survives when the user changes: a text held by a personal atom and the language told
 * by an account. Each case signs in a first person, stores both values, plays the remaining
 * sign-ins and then reads both back.
 */
import { RESET } from 'jotai/utils';
import type { AuthUser } from '@/platform/auth';
import { store } from '../store';
import { userAuthSelect } from './authState';
import { accountLanguageState } from './language';
import { personalAtom } from './person';

const searchState = personalAtom('');

const signIn = (uid: string | null) =>
  store.set(
    userAuthSelect,
    uid === null ? null : ({ uid, isAnonymous: uid === 'guest', providerData: [] } as unknown as AuthUser),
  );

test.each<[string, Array<string | null>, typed: string, language: string | null]>([
  ['a visitor who signs in keeps it', ['guest', null, 'ann'], 'knockout', 'de'],
  ['a moment without a user changes nothing', ['ann', null, 'ann'], 'knockout', 'de'],
  ['nobody gets it after a sign-out', ['ann', null, 'guest'], '', null],
  ['nor does another account', ['ann', 'ben'], '', null],
  ['nor the same one later', ['ann', 'guest', 'ann'], '', null],
])('what somebody typed, and the language of their account: %s', (_name, [first, ...next], typed, language) => {
  // The cases share one store, so each begins by leaving whatever account the one before ended
  // with.
  signIn('guest');
  signIn(first!);
  store.set(searchState, 'knock');
  store.set(searchState, (text) => `${text}out`);
  // The visitor types before signing in, but the language belongs to an account, so it is set
  // afterwards.
  if (first === 'guest') signIn('ann');
  store.set(accountLanguageState, 'de');
  for (const uid of next) signIn(uid);
  expect([store.get(searchState), store.get(accountLanguageState)]).toEqual([typed, language]);
  store.set(accountLanguageState, RESET);
  // Writing ties the value to the current person, so it must work even after the old text was
  // dropped.
  store.set(searchState, 'begun anew');
  expect(store.get(searchState)).toBe('begun anew');
});
