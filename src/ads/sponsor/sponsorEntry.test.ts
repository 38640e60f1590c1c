/*
 * Checks which configured entries getSponsorInterstitialAd accepts for a placement and a count of
 * views, how an entry takes fields from a parent, and how an address is escaped in the page. A
 * refused entry comes back as undefined.
 */
import { locale } from '@/platform/locale';
import { getAdFramePageHTML } from './getAdFramePageHTML';
import { getSponsorInterstitialAd } from './sponsorEntry';

const entry = {
  scriptSrc: 'https://sponsor.example/high.js',
  scriptSrcHorizontal: 'https://sponsor.example/wide.js',
  countries: ['US', 'DE'],
  showForViews: 3,
};

beforeEach(() => jest.spyOn(locale, 'country').mockReturnValue('US'));

// Each row overrides fields of the entry above, then gives the views and whether an entry comes
// back. With a step of 3, 4 views leave 1 over and 6 leave none; 0 views are refused although they
// leave none.
test.each<[string, object, number | undefined, boolean]>([
  ['the first interstitial', {}, 0, false],
  ['between two steps', {}, 4, false],
  ['at a step', {}, 6, true],
  ['every time but the first', { showForViews: 1 }, 1, true],
  ['a step of 0', { showForViews: 0 }, 6, false],
  ['a step of 0 where views don’t count', { showForViews: 0 }, undefined, true],
  ['one country', { countries: 'US' }, 3, true],
  ['another country', { countries: 'FR' }, 3, false],
  ['a country within a longer text', { countries: 'US,DE' }, 3, false],
  ['no country', { countries: '' }, 3, false],
  ['a number written as a text', { showForViews: '3' }, 3, false],
  ['no script for wide windows', { scriptSrcHorizontal: undefined }, 3, false],
  ['a field of tomorrow', { colour: 'red' }, 3, true],
  ['the local services', { scriptSrc: 'http://127.0.0.1:3001/media/ads/sponsor.js' }, 3, true],
  ['a script without encryption', { scriptSrc: 'http://sponsor.example/high.js' }, 3, false],
  ['a host that begins like the local services', { scriptSrc: 'http://127.0.0.1:30011.example/a.js' }, 3, false],
  ['code for an address', { scriptSrcHorizontal: 'javascript:alert(1)' }, 3, false],
  ['no script where nothing is to be shown', { scriptSrc: '', disabled: true }, 3, true],
])('a sponsor with %s', (_name, fields, views, holds) => {
  const table = { reminder: { ...entry, ...fields } };
  expect(getSponsorInterstitialAd('reminder', views, table) !== undefined).toBe(holds);
});

test('an entry inherits from one other', () => {
  const table = {
    reminder: { ...entry, title: 'Gloves' },
    foreground: { unitIdParent: 'reminder', showForViews: 2 },
    highlights: { unitIdParent: 'foreground', showForViews: 2 },
    lost: { ...entry, unitIdParent: 'nobody' },
  };
  expect(getSponsorInterstitialAd('foreground', 4, table)).toMatchObject({ title: 'Gloves', showForViews: 2 });
  // Only one parent is followed: foreground has no scripts of its own to pass on.
  expect(getSponsorInterstitialAd('highlights', 4, table)).toBeUndefined();
  // An unknown parent is ignored when the entry is complete by itself.
  expect(getSponsorInterstitialAd('lost', 3, table)).toBeDefined();
  // Plain objects inherit a constructor property, which must not pass for an entry.
  expect(getSponsorInterstitialAd('constructor', undefined, table)).toBeUndefined();
});

test('an address can’t leave its place in the page', () => {
  const page = document.implementation.createHTMLDocument();
  const address = `https://sponsor.example/a.js?a=1&b='"></script><script>alert(1)</script>`;
  page.documentElement.innerHTML = getAdFramePageHTML({ scriptSrc: address });
  // One script with the whole address shows that its quotes and closing tag stayed text.
  expect([...page.querySelectorAll('script')].map((script) => script.getAttribute('src'))).toEqual([address]);
});
