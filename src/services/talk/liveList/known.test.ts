/*
 * Checks how the known items join a service record with a document by another author, and what is
 * left when the record goes.
 */
import type { ServiceId, RemarkId } from '../ids';
import { createKnown, type Listed } from './known';

type Item = { id: RemarkId; uid: string; created_at: number; text: string; likes: number };

const document = (id: string, uid: string, text: string): Listed<Item> => ({
  item: { id: id as RemarkId, uid, created_at: 5, text, likes: 0 },
  at: 5,
});
const record = (id: string, shownId: string, uid: string, text: string): Listed<Item> => ({
  item: { id: shownId as RemarkId, uid, created_at: 7, text, likes: 3 },
  at: 7,
  record: { id: id as ServiceId, shownId: () => shownId as RemarkId },
});
const byNewest = (a: Item, b: Item) => b.created_at - a.created_at;
/**
 * Without a lower end, a take covers the store's whole list, so whatever it leaves out is dropped
 * from that store.
 */
const everything = { bottom: -Infinity };

test('of a record that doesn’t name the author only the likes count', () => {
  const known = createKnown<Item>(byNewest);
  known.take('service', [record('own', 'doc', 'api:own', 'false')], everything);
  known.take('documents', [document('doc', 'mia', 'true')], everything);
  const shown = { id: 'doc', uid: 'mia', created_at: 5, text: 'true' };
  expect(known.items()).toEqual([{ ...shown, likes: 3 }]);
  // The authors differ, so losing the record doesn't mark the entry as gone: the document stays,
  // and its own 0 likes replace the 3.
  known.take('service', [], everything);
  expect(known.items()).toEqual([{ ...shown, likes: 0 }]);
});
