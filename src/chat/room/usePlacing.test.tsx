/*
 * Drives usePlacing through changing lists, checking what it shows before and after its end is
 * called.
 */
import { act, renderHook } from '@testing-library/react';
import type { RemarkId } from '@/services/talk/ids';
import { messageKey, type RoomMessage } from './roomMessages';
import { usePlacing } from './usePlacing';

/**
 * The index serves as the time, so ids are given oldest first.
 */
const say = (...ids: string[]): RoomMessage[] =>
  ids.map((id, created_at) => ({ id: id as RemarkId, uid: 'mia', message: id, created_at }));

test('a list comes to its end before anything is added; what was taken away is gone', () => {
  const hook = renderHook(usePlacing, { initialProps: say('b', 'c') });
  const shown = () => hook.result.current.messages.map(messageKey);
  // 'c' was taken away, while 'a' and 'd' are new and have to wait, which leaves 'b'.
  hook.rerender(say('a', 'b', 'd'));
  expect(shown()).toEqual([':b']);

  // A room of which nothing is left opens anew.
  const { turn, end } = hook.result.current;
  hook.rerender(say('x', 'y'));
  expect(shown()).toEqual([':x', ':y']);
  expect(hook.result.current.turn).not.toBe(turn);
  // This end belongs to the earlier turn, so it must not place the new list.
  act(end);
  expect(hook.result.current.isPlaced).toBe(false);

  act(hook.result.current.end);
  hook.rerender(say('x', 'y', 'z'));
  expect(shown()).toEqual([':x', ':y', ':z']);
});
