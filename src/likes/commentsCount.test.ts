/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { devicesForAll } from '@/testing/devices';

const loadApp = () => ({
  ...(require('./state') as typeof import('./state')),
  ...(require('./store/commentsCounter') as typeof import('./store/commentsCounter')),
  ...(require('@/core/store') as typeof import('@/core/store')),
  ...(require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig')),
});

const services = devicesForAll();

const list = { collection: 'newsComments', idCollection: 'post' } as const;
const DOCUMENTS = '/services/firestore/count';

type Answer = { service?: number; documents?: number };

/** Two views count the same comments, twice each; a side without a number fails. */
async function countInTwoViews(mode: string, { service, documents }: Answer) {
  const device = services.createDevice(loadApp);
  const { createCommentsCounter, getCommentsCountAtom, remoteConfig, store } = device.app;
  await remoteConfig.setDefaults({ mysql_write_comments: mode });
  const asked = { service: 0, documents: 0 };
  const refused = () => Response.json({ code: 'firestore/permission-denied' }, { status: 403 });
  device.intercept = async (path) => {
    // A failure also has the app ask whether the service is down.
    if (path !== DOCUMENTS && !path.includes('/social')) return new Response('{}', { status: 500 });
    asked[path === DOCUMENTS ? 'documents' : 'service'] += 1;
    // Each time all are counted, and then those of them that were deleted.
    const isOfAll = asked.documents % 2 === 1;
    if (path === DOCUMENTS)
      return documents === undefined ? refused() : Response.json({ count: isOfAll ? documents : 1 });
    const social = { target_id: 'post', like_count: 0, liked: false, comment_count: service };
    return service === undefined ? new Response('{}', { status: 500 }) : Response.json({ data: [social] });
  };
  const views = [createCommentsCounter(() => {}), createCommentsCounter(() => {})];
  for (let turn = 0; turn < 2; turn += 1) await Promise.all(views.map(({ count }) => count(list).catch(() => {})));
  return { count: store.get(getCommentsCountAtom(list))?.count, asked };
}

test.each<[string, Answer, { count?: number; service: number; documents: number }]>([
  ['both', { service: 5, documents: 9 }, { count: 5, service: 1, documents: 0 }],
  ['both', { service: 0, documents: 9 }, { count: 8, service: 2, documents: 4 }],
  ['both', { documents: 9 }, { count: 8, service: 2, documents: 4 }],
  ['mysql', { service: 0, documents: 9 }, { count: 0, service: 1, documents: 0 }],
  ['mysql', { documents: 9 }, { count: undefined, service: 2, documents: 0 }],
  ['firebase', { service: 5, documents: 9 }, { count: 8, service: 0, documents: 4 }],
  ['firebase', { service: 5 }, { count: undefined, service: 0, documents: 4 }],
])('%s: %j', async (mode, answer, { count, ...asked }) => {
  expect(await countInTwoViews(mode, answer)).toEqual({ count, asked });
});
