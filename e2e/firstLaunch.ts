/**
 * What a browser keeps once its owner has seen the cards of the first launch: a storage state for
 * new contexts, so that the app begins with the tabs.
 */
export function afterFirstLaunch(origin: string) {
  const completed = { store: 'settings', key: 'onboardingCompleted', value: 'true' };
  const values = { name: 'values', keyPathArray: ['store', 'key'], autoIncrement: false, indexes: [] };
  const database = { name: 'corvane', version: 1, stores: [{ ...values, records: [{ value: completed }] }] };
  return { cookies: [], origins: [{ origin, localStorage: [], indexedDB: [database] }] };
}
