/**
 * What a browser keeps once its owner has seen the cards of the first launch: a storage state for
 * new contexts, so that the app begins with the tabs.
 */
export function afterFirstLaunch(origin: string, { hadAds = true } = {}) {
  const values = { name: 'values', keyPathArray: ['store', 'key'], autoIncrement: false, indexes: [] };
  const database = (key: string, kept = true) => {
    const value = { store: 'settings', key, value: String(kept) };
    return { name: 'corvane', version: 1, stores: [{ ...values, records: [{ value }] }] };
  };
  // The page that restores them closes as soon as the last value is accepted, and may lose it. That one is accepted
  // only when the others are kept.
  const indexedDB = [
    database('ad_banner_expected', hadAds),
    database('onboardingCompleted'),
    database('onboardingStepDone:languages'),
  ];
  return { cookies: [], origins: [{ origin, localStorage: [], indexedDB }] };
}
