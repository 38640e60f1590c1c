/*
 * Checks how versions are ordered, how a configured record becomes a decision, and what putting an
 * update off changes. Each decision test first calls configure, which fixes the installed version
 * at 3.7.0 and answers for one channel's key. The put-off flag lives in the tested module and
 * outlasts a test, so the order of the tests matters.
 */
import dayjs from 'dayjs';
import * as channels from '@/core/shared/distributionChannel';
import { device } from '@/platform/device';
import { remoteConfig } from '@/platform/remoteConfig';
import { compareVersions } from './upgrade/compareVersions';
import { getVersionUpgradeDecision, registerVersionUpgradeContinue, runVersionUpgradeContinue } from './versionUpgrade';

/**
 * Local days, because a forced day begins at local midnight: today's has passed, tomorrow's has
 * not.
 */
const today = dayjs().format('YYYY-MM-DD');
const tomorrow = dayjs().add(1, 'day').format('YYYY-MM-DD');
const DOWNLOAD = channels.getDefaultUpdateUrl('direct');

function configure(record: unknown, channel: channels.DistributionChannel = 'direct') {
  jest.spyOn(device, 'version').mockReturnValue('3.7.0');
  jest.spyOn(channels, 'getDistributionChannel').mockReturnValue(channel);
  // A string goes through as it is, so that a case can hold broken JSON; other records are
  // serialized.
  const text = typeof record === 'string' ? record : JSON.stringify(record);
  jest.spyOn(remoteConfig, 'getString').mockImplementation((key) => (key === `version_upgrade_${channel}` ? text : ''));
}

afterEach(() => jest.restoreAllMocks());

// Parts compare as numbers: 3.10.0 is newer than 3.9.9 since 10 - 9 = 1. "1.x.9" becomes 1, 0, 9
// and is already older than 1.1 at its second part.
test.each([
  ['1.2', '1.2.0', 0],
  ['V2.0', ' 2.0', 0],
  ['1.2.3-beta', '1.2.3', 0],
  ['', '0', 0],
  ['2.0.0+45', '2.0.0', 1],
  ['3.10.0', '3.9.9', 1],
  ['1.x.9', '1.1', -1],
])('%j beside %j', (a, b, order) => {
  expect(Math.sign(compareVersions(a, b))).toBe(order);
  // For equal versions -order is -0, which toBe tells apart from 0; "|| 0" turns it into 0.
  expect(Math.sign(compareVersions(b, a))).toBe(-order || 0);
});

test.each<[string, unknown, object]>([
  ['nothing', '', { mode: 'none' }],
  ['what can’t be read', '{"recommended', { mode: 'none' }],
  ['blanks', { recommended: '  ' }, { mode: 'none' }],
  ['no text', { recommended: 99 }, { mode: 'none' }],
  ['the installed version', { recommended: '3.7', forceAfter: '2020-01-01' }, { mode: 'none' }],
  ['a newer one', { recommended: ' 3.8 ' }, { mode: 'soft', recommended: '3.8', forceAfter: '', updateUrl: DOWNLOAD }],
  ['a page', { recommended: '4', url: ' https://a.example ' }, { mode: 'soft', updateUrl: 'https://a.example' }],
  [
    'a page as people write it',
    { recommended: '4', url: 'a.example/app' },
    { mode: 'soft', updateUrl: 'https://a.example/app' },
  ],
  ['fields of other kinds', { recommended: '4', forceAfter: 2020, url: {} }, { mode: 'soft', updateUrl: DOWNLOAD }],
  ['today', { recommended: '4', forceAfter: ` ${today}` }, { mode: 'force', forceAfter: today }],
  ['tomorrow', { recommended: '4', forceAfter: tomorrow }, { mode: 'soft', forceAfter: tomorrow }],
  ['a day of another form', { recommended: '4', forceAfter: '2020-1-5' }, { mode: 'soft' }],
])('remote configuration holds %s', (_name, record, decision) => {
  jest.spyOn(console, 'warn').mockImplementation();
  configure(record);
  expect(getVersionUpgradeDecision()).toMatchObject(decision);
});

test('a build of no known channel is left alone', () => {
  configure({ recommended: '99' }, 'unknown');
  expect(getVersionUpgradeDecision()).toEqual({ mode: 'none' });
});

// Stays last: nothing sets the put-off flag back, so a later test here would get "none" whatever
// it configured. The registered step reads the decision after the flag is set.
test('an update that was put off isn’t asked for again', async () => {
  configure({ recommended: '4' });
  registerVersionUpgradeContinue(async () => getVersionUpgradeDecision().mode);
  expect(await runVersionUpgradeContinue()).toBe('none');
});
