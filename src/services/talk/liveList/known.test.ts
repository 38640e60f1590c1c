import { createKnown, type Listed } from './known';

type Item = { id: string; uid: string; created_at: number; text: string; likes: number };

const document = (id: string, uid: string, text: string): Listed<Item> => ({
  item: { id, uid, created_at: 5, text, likes: 0 },
  at: 5,
});
const record = (id: string, shownId: string, uid: string, text: string): Listed<Item> => ({
  item: { id: shownId, uid, created_at: 7, text, likes: 3 },
  at: 7,
  record: { id, shownId: () => shownId },
});
const everything = { bottom: -Infinity };

test('a document with one of the service’s own ids neither covers what is there nor takes it along', () => {
  const known = createKnown<Item>();
  const texts = () => known.items().map(({ uid, text }) => `${uid}: ${text}`);
  known.take('documents', [document('own', 'hiro', 'false')], everything);
  known.take('service', [record('own', 'own', 'mia', 'true')], everything);
  expect(texts()).toEqual(['mia: true']);
  known.take('documents', [document('own', 'hiro', 'false')], everything);
  known.take('documents', [], everything);
  expect(texts()).toEqual(['mia: true']);
});

test('of a record that doesn’t name the author only the likes count', () => {
  const known = createKnown<Item>();
  known.take('service', [record('own', 'doc', 'api:own', 'false')], everything);
  known.take('documents', [document('doc', 'mia', 'true')], everything);
  const shown = { id: 'doc', uid: 'mia', created_at: 5, text: 'true' };
  expect(known.items()).toEqual([{ ...shown, likes: 3 }]);
  known.take('service', [], everything);
  expect(known.items()).toEqual([{ ...shown, likes: 0 }]);
});
