import type { DocumentsSdk } from '../types/documents';
import { lasting, watchDocuments } from './lastingDocuments';

const listening: ((code: string) => void)[] = [];
const sdk = {
  onSnapshot: jest.fn((_target, _next, onError: (error: object) => void) => {
    listening.push((code) => onError({ code }));
    return () => {};
  }),
  getDoc: async ({ code, fromCache }: { code?: string; fromCache?: boolean }) => {
    if (code) throw Object.assign(new Error(code), { code });
    return { metadata: { fromCache } };
  },
};
const documents = lasting(sdk as unknown as DocumentsSdk);
const listen = (onError = () => {}) => documents.onSnapshot({ type: 'query' }, () => {}, onError);

const failures = jest.fn();
/** Those who wait to listen again. */
const waiting = new Set<() => void>();
watchDocuments({
  doubt: failures,
  waiter: (listen) => ({ failed: () => void waiting.add(listen), stop: () => void waiting.delete(listen) }),
});
const listenAgain = () => {
  for (const listen of [...waiting]) {
    waiting.delete(listen);
    listen();
  }
};
beforeEach(() => {
  jest.clearAllMocks();
  listening.length = 0;
});

test('a listener that a service out of order has ended begins anew, unless nobody listens any more', () => {
  const onError = jest.fn();
  listen(onError);
  const stop = listen();
  listen();
  listening[0]?.('firestore/resource-exhausted');
  listening[1]?.('firestore/unavailable');
  // It would be refused again.
  listening[2]?.('firestore/permission-denied');
  expect([onError, failures].map(({ mock }) => mock.calls.length)).toEqual([1, 2]);
  stop();
  listenAgain();
  listenAgain();
  expect(listening).toHaveLength(4);
  listening[3]?.('firestore/internal');
  listenAgain();
  expect(listening).toHaveLength(5);
});

test.each([
  [{ fromCache: false }, 0],
  [{ fromCache: true }, 1],
  [{ code: 'firestore/unavailable' }, 1],
  [{ code: 'firestore/permission-denied' }, 0],
])('a read that ends with %j says whether the service may be down', async (end, count) => {
  await documents.getDoc(end as never).catch(() => {});
  expect(failures).toHaveBeenCalledTimes(count);
});
