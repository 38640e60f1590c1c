/*
 * Checks the queue of language changes on the real `i18n` object, with one mock collecting what
 * was applied. The steps build on each other: each relies on the language and the calls left by
 * the one before.
 */
import { getActiveLanguage, i18n } from '@/core/shared/text';
import { applyLanguageChange, getLanguageChangeGeneration } from './applyLanguageChange';

test('of quick changes the newest alone is applied; one that fails holds up no other', async () => {
  const apply = jest.fn();
  // Takes one argument, so the index that `map` adds isn't passed on.
  const change = (language: string) => applyLanguageChange(language, apply);
  // All three requests are counted before the first queued step runs, so "de" and "fr" already
  // find themselves outdated.
  expect(await Promise.all(['de', 'fr', 'es'].map(change))).toEqual([false, false, true]);
  expect([apply.mock.calls, getActiveLanguage()]).toEqual([[['es']], 'es']);

  expect(await applyLanguageChange('de', apply, () => false)).toBe(false);
  expect([apply.mock.calls.length, getActiveLanguage()]).toEqual([1, 'es']);

  const before = getLanguageChangeGeneration();
  // An unknown language is turned away before it is counted, so it can't cancel a pending change.
  expect([await change('xx'), getLanguageChangeGeneration()]).toEqual([false, before]);

  jest.spyOn(i18n, 'changeLanguage').mockRejectedValueOnce(new Error('no table'));
  await expect(change('it')).rejects.toThrow('no table');
  expect(await change('en')).toBe(true);
});
