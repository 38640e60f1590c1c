/*
 * Pins what the getters and `getWriteMode` make of raw remote texts, well formed or broken, and of
 * a service that throws. `answerWith` puts one text behind both service methods, so a table row
 * needs only the text, the read and the expected result.
 */
import { remoteConfig } from '@/platform/remoteConfig';
import { getWriteMode, type WriteDomain } from '../writeMode';
import { DEFAULT_CONFIG_OBJECT } from './defaults';
import { getConfigArray, getConfigBoolean, getConfigNumber, getConfigObject, getConfigString } from './getters';

const answerWith = (text: string) => {
  jest.spyOn(remoteConfig, 'getString').mockReturnValue(text);
  // NaN becomes 0, so '', 'often' and '0' all look alike through `getNumber`, and the getter must
  // tell them apart by the text.
  jest.spyOn(remoteConfig, 'getNumber').mockReturnValue(Number(text) || 0);
};

// Broken JSON such as '{"a' makes the getters warn in development; the mock keeps that out of the
// test output.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation());
afterEach(() => jest.restoreAllMocks());

const banner = DEFAULT_CONFIG_OBJECT.adBannerMaxHeight;

// 'toString' is a name that plain objects inherit, so a bare lookup by domain would find something
// there. It must still end in 'both'.
test.each([
  ['0', () => getConfigNumber('showInAppReview'), 0],
  ['12', () => getConfigNumber('showInAppReview'), 12],
  ['', () => getConfigNumber('showInAppReview'), 7],
  ['often', () => getConfigNumber('showInAppReview'), 7],
  ['1', () => getConfigBoolean('comments_show'), true],
  ['yes', () => getConfigBoolean('comments_show'), false],
  ['TRUE', () => getConfigBoolean('comments_show'), false],
  ['', () => getConfigBoolean('comments_show'), true],
  ['null', () => getConfigObject('adBannerMaxHeight'), banner],
  ['42', () => getConfigObject('adBannerMaxHeight'), banner],
  ['{"a', () => getConfigObject('adBannerMaxHeight'), banner],
  ['[1]', () => getConfigObject('adBannerMaxHeight'), [1]],
  ['{}', () => getConfigArray('notifications_hide'), []],
  ['[5]', () => getConfigArray('notifications_hide'), [5]],
  ['', () => getConfigString('idfaShow'), ''],
  [' Firebase ', () => getWriteMode('chat'), 'firebase'],
  ['MYSQL', () => getWriteMode('chat'), 'mysql'],
  ['neither', () => getWriteMode('chat'), 'both'],
  ['mysql', () => getWriteMode('toString' as WriteDomain), 'both'],
])('the remote text %j', (text, read, expected) => {
  answerWith(text);
  expect(read()).toEqual(expected);
});

test('a failing service gives every local default', () => {
  const fail = () => {
    throw new Error('no service');
  };
  jest.spyOn(remoteConfig, 'getString').mockImplementation(fail);
  jest.spyOn(remoteConfig, 'getNumber').mockImplementation(fail);
  // 'first' shows that a string's default comes from a throw; the empty text in the table stays
  // ''.
  expect([
    getConfigNumber('lockSendChat'),
    getConfigBoolean('comments_sort'),
    getConfigString('idfaShow'),
    getConfigObject('adBannerMaxHeight'),
    getWriteMode('chat'),
  ]).toEqual([1, false, 'first', banner, 'both']);
});
