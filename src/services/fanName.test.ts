/*
 * Checks fanName with spellings that must come out empty and names that must come back unchanged.
 */
import { fanName, readsLikeBrand } from './fanName';

test.each([
  'Corvane',
  ' CORVANE ',
  'corvane.',
  'Соrvаnе', // Cyrillic
  'Cοrνane', // Greek
  'Ｃｏｒｖａｎｅ',
  'Çôrvåñé',
  '𝐂𝐨𝐫𝐯𝐚𝐧𝐞',
  'ᴄᴏʀᴠᴀɴᴇ',
  '🅒🅞🅡🅥🅐🅝🅔',
  'CORVΛNE',
  'CORVAИE',
  'C0rv4n3',
  'Cor\u200Bva\u00ADne\u{E0041}',
  'Cor\u3164vane',
  'C o r v a n e',
  'Corvane ✓',
  'Corvane ✔️ 🥊',
  '®Corvane©',
  'Corvane Official',
  'Team Corvane ✅',
  'The Official Corvane App',
  'Corvane™',
  'ꓚꓳꓣꓦꓮꓠꓰ', // Lisu
  'Ꮯօɾѵɐղҽ',
])('%s reads like the product’s own name', (name) => {
  expect(fanName(name)).toBe('');
});

// Corvan Egerton has all seven letters across the blank, but the g after them fits nowhere, so the
// reading fails. Official loses its only word and leaves no letter to read.
test.each([
  'Corvane Fan',
  'Corvaner',
  'Corvan',
  'Corey Vane',
  'Corvan Egerton',
  'Kathleen O’Corvane',
  'Корван',
  'Κορβάνη',
  'Σωκράτης',
  '竹光 弘',
  'سلمى',
  'Official',
])('%s is a name of its own', (name) => {
  expect(fanName(name)).toBe(name);
});

test('no name takes long to read', () => {
  // A circled letter is a symbol that may be read or skipped. The reader keeps a set of at most
  // eight counts, 0 to 7, instead of every path through these 350 signs. The x is a plain letter
  // without a place and empties that set.
  const name = [...'🅒🅞🅡🅥🅐🅝🅔'].map((sign) => sign.repeat(50)).join('');
  expect([name, `${name}x`].map(readsLikeBrand)).toEqual([true, false]);
});
