/*
 * Renders the hook with a mocked announcer, first while the messages are not known and then once
 * for each step of a list, and compares what was announced after each render. The hook keeps its
 * memory between the steps, so their order matters.
 */
import { renderHook } from '@testing-library/react';
import { announce } from '@/platform/announce';
import { BRAND_DISPLAY_NAME } from '@/services/talk/comments';
import type { RoomMessage } from './roomMessages';
import { useSpokenMessages } from './useSpokenMessages';

jest.mock('@/platform/announce');

const said = (message: string, created_at: number, more: Partial<RoomMessage> = {}) =>
  ({ id: message, uid: 'other', as_brand: true, message, created_at, ...more }) as RoomMessage;

test('what others write while the room is open is said once', () => {
  const [old, older] = [said('before', 5), said('long before', 1)];
  const own = said('mine', 7, { uid: 'me' });
  // A step without a second entry expects silence. "now" is said because its 6 is later than the 5
  // known before; "at last" needs its 9, as the hidden message has already moved the mark to 8.
  const steps: [RoomMessage[], string?][] = [
    [[old]],
    [[older, old]],
    [[old, said('now', 6)], 'now'],
    [[old, said('now', 6)]],
    [[old, said('now', 6), own]],
    // The newest was taken away.
    [[old]],
    [[old, said('hidden', 8, { visible: 'invisible' })]],
    [[old, said('at last', 9)], 'at last'],
  ];
  const { rerender } = renderHook(({ messages, isKnown }) => useSpokenMessages(messages, isKnown, 'me'), {
    initialProps: { messages: [] as RoomMessage[], isKnown: false },
  });
  for (const [messages, news] of steps) {
    jest.mocked(announce).mockClear();
    rerender({ messages, isKnown: true });
    expect(jest.mocked(announce).mock.calls).toEqual(news ? [[`${BRAND_DISPLAY_NAME}: ${news}`]] : []);
  }
});
