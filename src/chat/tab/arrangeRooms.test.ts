/*
 * Checks that arrangeRooms puts an opened room after the live events only if it is neither live
 * nor listed, and so never shows it twice.
 */
import { arrangeRooms, type LiveChatEvent } from './liveChatEvents';

const event = (roomId: string): LiveChatEvent => ({ roomId, title: roomId, hideInputTime: 0 });
const room = (slug: string) => ({ slug, title: slug, kind: 'topic', admin_only: false, mirror_to_general: true });

test.each([
  ['nothing was opened', undefined, ['tonight'], ['predictions', 'gym']],
  ['a past event was opened', 'yesterday', ['tonight', 'yesterday'], ['predictions', 'gym']],
  ['a live event was opened', 'tonight', ['tonight'], ['predictions', 'gym']],
  ['a link led to a room that takes messages at any time', 'predictions', ['tonight'], ['predictions', 'gym']],
])('each room has one place when %s', (_name, opened, events, others) => {
  // With "predictions" opened, the list already holds it, so it stays among the others and the
  // events remain just "tonight". The comparisons below also fix the order.
  const rooms = arrangeRooms([event('tonight')], opened ? event(opened) : undefined, [
    room('predictions'),
    room('gym'),
  ]);
  expect(rooms.events.map(({ roomId }) => roomId)).toEqual(events);
  expect(rooms.others.map(({ slug }) => slug)).toEqual(others);
});
