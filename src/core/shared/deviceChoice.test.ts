/*
 * Lets several people sign in on one device in turn. After each switch it compares two views of
 * the theme: the colour in force and the colour that the current account may be told.
 */
import type { AuthUser } from '@/platform/auth';
import { store } from '../store';
import { themeChoice, themeColorState } from './appAtoms';
import { userAuthSelect } from './authState';

const signIn = (uid: string) =>
  store.set(userAuthSelect, { uid, isAnonymous: uid === 'guest', providerData: [] } as unknown as AuthUser);

test('a theme stays on the device, and only who chose it has it on others', () => {
  const look = () => [store.get(themeColorState), store.get(themeChoice.own)];
  signIn('guest');
  store.set(themeColorState, 'purple');
  // A visitor who signs in is still the same person.
  signIn('ann');
  expect(look()).toEqual(['purple', 'purple']);
  signIn('guest');
  signIn('ben');
  expect(look()).toEqual(['purple', null]);
  // Gold reaches only what ben's account may be told. Purple stays in force because a choice made
  // on the device outranks the account's.
  store.set(themeChoice.ofAccount, 'gold');
  expect(look()).toEqual(['purple', 'gold']);
  signIn('ann');
  expect(look()).toEqual(['purple', 'purple']);
  signIn('ben');
  store.set(themeColorState, 'green');
  expect(look()).toEqual(['green', 'green']);
});
