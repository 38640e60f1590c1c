import { maskBody, maskHeaders, maskUrl } from './requestLog';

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
