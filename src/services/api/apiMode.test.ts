/*
 * Checks how the switches of a mode choose the address, name and headers of the back-end, which
 * language content is asked for in, and how the installation id is kept. Expected addresses and
 * credentials are read from the same settings as the code's, so the cases don't depend on their
 * values.
 */
import { i18n } from '@/core/shared/text';
import { createKeyValueStore } from '@/platform/keyValue';
import { settings } from '@/platform/settings';
import {
  createHeaders,
  createUuidV4,
  getApiEnvironmentName,
  getApiUrl,
  getContentLocale,
  getInstallationId,
  withContentLang,
} from './apiMode';

const { apiOrigin, stageOrigin, localOrigin, apiBearerToken, applicationToken } = settings;

// For the address and the server label, local goes before vultr and vultr before stage. The name
// doesn't look at vultr, so the fourth case has the production address but is called Staging.
test.each([
  [{ stage: false, vultr: false, local: false }, apiOrigin, 'Production', 'Production'],
  [{ stage: true, vultr: false, local: false }, stageOrigin, 'Stage', 'Staging'],
  [{ stage: false, vultr: true, local: false }, apiOrigin, 'Vultr', 'Production'],
  [{ stage: true, vultr: true, local: false }, apiOrigin, 'Vultr', 'Staging'],
  [{ stage: true, vultr: true, local: true }, localOrigin, 'Local', 'Local'],
])('the back-end for %j', async (mode, origin, server, name) => {
  expect(getApiUrl(mode.stage, mode.local, mode.vultr)).toBe(`${origin}/api`);
  expect(getApiEnvironmentName(mode)).toBe(name);
  // The caller's version has to give way to the app's, while a header that the app doesn't set
  // stays.
  const headers = await createHeaders({ ...mode, headers: { 'X-Api-Version': 'old', Accept: 'text/plain' } });
  expect(headers['User-Agent']).toMatch(new RegExp(`UserId/NotAuthUser \\S+ToServer/${server}$`));
  expect(headers).toMatchObject({ 'X-Api-Version': '2022-05', Accept: 'text/plain' });
  const credential = server === 'Production' ? 'Application-Token' : 'Authorization';
  expect(headers[credential]).toBe(server === 'Production' ? applicationToken : `Bearer ${apiBearerToken}`);
});

test('content is asked for in the language that the interface shows', async () => {
  await i18n.changeLanguage('de');
  expect(getContentLocale()).toBe('de');
  expect(withContentLang('/networks?cacheKey=2')).toBe('/networks?cacheKey=2&lang=de');
  expect(withContentLang('/settings')).toBe('/settings?lang=de');
  expect(withContentLang('/a?b=1&LANG=en')).toBe('/a?b=1&LANG=en');
  // The language is shared by the whole file, so it is set back for the tests that follow.
  await i18n.changeLanguage('en');
});

test('the installation id is made once and kept', () => {
  const uuid = /^[0-9a-f]{8}-[0-9a-f]{4}-4[0-9a-f]{3}-[89ab][0-9a-f]{3}-[0-9a-f]{12}$/;
  expect(createUuidV4()).toMatch(uuid);
  const device = createKeyValueStore('device');
  device.set('installation_id', '');
  const id = getInstallationId();
  expect(id).toMatch(uuid);
  expect(getInstallationId()).toBe(id);
  // A stored id is given back as it is, even if it isn't a UUID.
  device.set('installation_id', 'of an older version');
  expect(getInstallationId()).toBe('of an older version');
});
