/*
 * Checks how a user's role, the stored switches and the sync state of remote configuration combine
 * into flags. A fresh store per case keeps what one case sets away from the next, and a second
 * test looks at the identity of the back-end record.
 */
import { createStore } from 'jotai';
import { configSync } from '../remoteConfig/state';
import { userState } from '../shared/userState';
import { adminSelector, apiModeSelector } from './flags';
import { isAdminLocalState, isChatState, isShowAdInfoState, isStageModeState, postAsBrandState } from './switches';

/**
 * Chat is switched off and ad info on, the reverse of what the cases expect without an override.
 * So the pair false and true in the result shows that the switches were read.
 */
function flagsFor({ role, adminMode, synced }: { role: boolean; adminMode: boolean; synced: boolean }) {
  const store = createStore();
  store.set(userState, { public: {}, ...(role ? { roles: ['admin'] } : {}) });
  store.set(isAdminLocalState, adminMode);
  store.set(configSync, synced);
  store.set(isChatState, false);
  store.set(isShowAdInfoState, true);
  store.set(postAsBrandState, true);
  const { isAdmin, isAdminUser, isPostAsBrand, isChat, isShowAdInfo } = store.get(adminSelector);
  return { isAdmin, isAdminUser, isPostAsBrand, isChat, isShowAdInfo };
}

test.each([
  // The stored switches alone give nobody anything.
  [{ role: false, adminMode: true, synced: true }, [false, false, false, true, false]],
  [{ role: true, adminMode: false, synced: true }, [false, true, true, true, false]],
  [{ role: true, adminMode: true, synced: false }, [true, true, true, true, false]],
  [{ role: true, adminMode: true, synced: true }, [true, true, true, false, true]],
])('%j', (user, [isAdmin, isAdminUser, isPostAsBrand, isChat, isShowAdInfo]) => {
  expect(flagsFor(user)).toEqual({ isAdmin, isAdminUser, isPostAsBrand, isChat, isShowAdInfo });
});

test('the back-end record stays the same until a switch changes, for everybody', () => {
  const store = createStore();
  const before = store.get(apiModeSelector);
  store.set(configSync, true);
  // configSync is no input of this record, and toBe compares identity, so the very same object
  // must come back.
  expect(store.get(apiModeSelector)).toBe(before);
  store.set(isStageModeState, true);
  expect(store.get(apiModeSelector)).toEqual({ stage: true, vultr: false, local: false });
});
