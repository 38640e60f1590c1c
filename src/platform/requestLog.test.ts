import { maskBody, maskHeaders, maskUrl, requestLog } from './requestLog';

test('what the request log keeps holds no secret', () => {
  expect(
    maskHeaders({ authorization: 'Bearer abc', 'application-token': 'x', 'x-firebase-id-token': 'y', accept: 'json' }),
  ).toEqual({ authorization: '•••', 'application-token': '•••', 'x-firebase-id-token': '•••', accept: 'json' });
  expect(maskUrl('https://a.example/magic?token=abc&cacheKey=2&oobCode=1#x')).toBe(
    'https://a.example/magic?token=•••&cacheKey=2&oobCode=•••#x',
  );
  expect(
    maskBody(JSON.stringify({ user: { password: 'p', name: 'Ann' }, list: [{ idToken: 't' }], code: '123456' })),
  ).toBe(JSON.stringify({ user: { password: '•••', name: 'Ann' }, list: [{ idToken: '•••' }], code: '•••' }));
  expect(maskBody('password=p')).toBe('(10 characters)');
  expect(maskBody(new Uint8Array(3))).toBe('(binary)');
});

test('answers are kept for administrators alone, and without secrets', async () => {
  const answer = JSON.stringify({ idToken: 't', name: 'Ann' });
  const response = () => ({ status: 201, text: async () => answer, clone: response }) as unknown as Response;
  globalThis.fetch = async () => response();
  requestLog.start();
  const ask = async () => {
    await fetch('https://a.example/me?token=abc');
    await new Promise((resolve) => setTimeout(resolve));
    return requestLog.entries().at(-1);
  };
  expect(await ask()).toMatchObject({ url: 'https://a.example/me?token=•••', status: 201 });
  expect(requestLog.entries().at(-1)?.answer).toBeUndefined();
  requestLog.keepAnswers(true);
  expect((await ask())?.answer).toBe(JSON.stringify({ idToken: '•••', name: 'Ann' }));
});
