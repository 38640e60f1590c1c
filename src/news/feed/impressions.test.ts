import { crashlytics } from '@/platform/crashlytics';
import { setSession, type Session } from '@/platform/localServices/session';
import { remoteConfig } from '@/platform/remoteConfig';
import type { NewsData } from '@/services/records';
import { standInContentService } from '@/testing/contentService';
import { createImpressionTracking, readImpressionCount, recordNewsFeedImpression } from './impressions';

let service: ReturnType<typeof standInContentService>;
/**
 * Account kind is what the tests vary. An expiry of Infinity keeps the token from running out
 * during them.
 */
const signIn = (isAnonymous = false) =>
  setSession({
    account: { uid: isAnonymous ? 'visitor' : 'mia', isAnonymous },
    idToken: 'token',
    refreshToken: '',
    expiresAt: Infinity,
  } as Session);

// A new service per test means that requests of one case can't show up in the next. Tests about
// visitors replace the signed-in account themselves.
beforeEach(() => {
  service = standInContentService();
  signIn();
});

const post = (uuid: string) => ({ attributes: { uuid } }) as NewsData;

// A missing post and one without a uuid are ignored. 'first' is recorded directly and so not again
// from the list, while 'passed' is left out as long as it isn't viewable and counts once it is,
// which makes it the last of the three.
test('a post counts once, in whichever list it was seen', () => {
  const recorded: string[] = [];
  const { onViewableItemsChanged, trackImpression } = createImpressionTracking((uuid) => recorded.push(uuid));
  trackImpression(undefined);
  trackImpression(post(''));
  trackImpression(post('first'));
  const seen = (uuid: string, isViewable = true) => ({ item: post(uuid), isViewable });
  onViewableItemsChanged({ viewableItems: [seen('first'), seen('passed', false), seen('second')] });
  onViewableItemsChanged({ viewableItems: [seen('second'), seen('passed')] });
  expect(recorded).toEqual(['first', 'second', 'passed']);
});

/**
 * The id 'p/1' must arrive encoded as p%2F1, or its slash would split the path.
 */
const IN_SERVICE = 'POST /v2/news/p%2F1/impressions';
const BY_FUNCTION = 'POST /services/functions/recordNewsFeedImpression';

// In mode 'both' the function is the fallback for a failed request only. An answer with null data
// isn't a failure, so the view isn't sent a second time.
test.each<[string, 'counts' | 'fails' | 'says nothing', string[]]>([
  ['both', 'counts', [IN_SERVICE]],
  ['both', 'fails', [IN_SERVICE, BY_FUNCTION]],
  ['both', 'says nothing', [IN_SERVICE]],
  ['mysql', 'counts', [IN_SERVICE]],
  ['mysql', 'fails', [IN_SERVICE]],
  ['firebase', 'counts', [BY_FUNCTION]],
])('a view in mode %s when the service %s', async (mode, behaviour, expected) => {
  await remoteConfig.setDefaults({ mysql_write_news_impressions: mode });
  service.answer = () =>
    behaviour === 'fails'
      ? { status: 500, body: {} }
      : { body: { data: behaviour === 'counts' ? { count: 1 } : null } };
  await recordNewsFeedImpression('p/1');
  // Cuts off all that stands before /v2/ or /services/, so the expected values don't depend on a
  // host.
  const asked = service.requests.map(({ url, method }) => `${method} ${url.replace(/^.*(?=\/v2\/|\/services\/)/, '')}`);
  expect(asked).toEqual(expected);
});

test('nobody counts for visitors', async () => {
  signIn(true);
  await recordNewsFeedImpression('p');
  expect(service.asked()).toEqual([]);
});

// In 'both' a 0 from the service is treated like a failure and gives way to the 12 of the
// documents. In 'mysql' the 0 stands and a failure also reads as 0; in 'firebase' the service's 7
// plays no part.
test.each<[string, number | undefined, number]>([
  ['both', 7, 7],
  ['both', 0, 12],
  ['both', undefined, 12],
  ['mysql', 0, 0],
  ['mysql', undefined, 0],
  ['firebase', 7, 12],
])(
  'in mode %s with %s views in the service and 12 in the documents administrators see %s',
  async (mode, count, shown) => {
    await remoteConfig.setDefaults({ mysql_write_news_impressions: mode });
    // Tells the two sources apart by path: the documents hold 12 in each case, and only the other
    // answer varies.
    service.answer = (path) => {
      if (path.includes('/firestore/')) return { body: [{ data: { count: 12 }, version: 1 }] };
      return count === undefined ? { status: 500, body: {} } : { body: { data: { count } } };
    };
    expect(await readImpressionCount('p')).toBe(shown);
  },
);

// Needs the failing cases above to have run within the same minute. Recording and counting each
// failed more than once there, yet each leaves a single note, so the limit applies to each kind
// separately.
test('failures are noted once a minute', () => {
  const notes = crashlytics.entries().filter(({ text }) => text.includes('news_impressions:'));
  expect(notes.map(({ text }) => text.split(' ')[1])).toEqual(['news_impressions:record', 'news_impressions:count']);
});
