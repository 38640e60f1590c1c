import { act, renderHook } from '@testing-library/react';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { minute, second } from '@/core/times';
import { auth } from '@/platform/auth';
import { setSession, type Session } from '@/platform/localServices/session';
import { remoteConfig } from '@/platform/remoteConfig';
import { standInContentService } from '@/testing/contentService';
import { tellLikes } from './tellLikes';
import { useLike } from './useLike';

test('while others like a comment, the own heart is asked for once a minute', async () => {
  jest.useFakeTimers();
  const service = standInContentService();
  await remoteConfig.setDefaults({ mysql_write_comments: 'mysql' });
  const account = { uid: 'fan', providerData: [], metadata: {} };
  setSession({ account, idToken: 'token', refreshToken: '', expiresAt: Infinity } as unknown as Session);
  store.set(userAuthSelect, auth().currentUser);

  const list = { collection: 'comments', id: 'event' };
  const idLike = '0b5a9c1e-7d34-4f6a-9c55-2f1f7c0d1e2a';
  let like_count = 1;
  let liked = false;
  service.answer = () => ({ body: { data: { like_count, liked } } });
  // The list tells its number first; the four seconds then leave time for the gathering and the
  // answer.
  const look = async () => {
    act(() => tellLikes(list, [{ id: idLike, count: like_count }]));
    await act(() => jest.advanceTimersByTimeAsync(4 * second));
  };
  const { result } = renderHook(() => useLike({ ...list, idLike, isGet: true }));
  await look();
  expect(service.asked()).toHaveLength(1);

  // On another device.
  like_count += 1;
  liked = true;
  await look();
  expect(result.current).toMatchObject({ count: 2, like: true });
  const lookOn = async (duration: number, more: number) => {
    for (let past = 0; past < duration; past += 4 * second) {
      like_count += more;
      await look();
    }
  };
  await lookOn(2 * minute, 1);
  expect(result.current).toMatchObject({ count: like_count, like: true });
  // One question at the start, one for the change on the other device, and one for each of the two
  // minutes, at the 15th and 30th look.
  expect(service.asked().length).toBeLessThanOrEqual(4);

  like_count -= 1;
  liked = false;
  // The number drops just after a check, so the heart stays doubted until the minute is over; the
  // last of these 15 looks asks.
  await lookOn(minute, 0);
  expect(result.current).toMatchObject({ count: like_count, like: false });
  jest.useRealTimers();
});
