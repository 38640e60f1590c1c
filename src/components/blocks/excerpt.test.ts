import { getTabletExcerpt, shortenDescription } from './excerpt';

const words = (length: number) => 'word '.repeat(length).slice(0, length);

test.each([
  ['short', 'A short one.', 'A short one.'],
  ['exactly 320 characters', `${'a'.repeat(150)}\r\n${'b'.repeat(100)}`, `${'a'.repeat(150)}\r\n${'b'.repeat(100)}`],
  ['cut at the end of a word', words(400), `${words(324)}...`],
  ['cut at the end of a sentence', `${'a'.repeat(321)}. ${words(50)}`, `${'a'.repeat(321)}...`],
  ['cut after its fifth line', 'line\r\n'.repeat(80), `${'line\r\n'.repeat(53)}li...`],
])('phone text: %s', (_, description, expected) => {
  expect(shortenDescription(description)).toBe(expected);
});

test('a tablet text ends in one set of dots and never in half a character', () => {
  expect(getTabletExcerpt(`${'a'.repeat(199)}🥊${words(100)}`)).toBe(`${'a'.repeat(199)}...`);
  expect(getTabletExcerpt(`**${'a'.repeat(150)}.**${' '.repeat(400)}`)).toBe(`${'a'.repeat(150)}...`);
  expect(getTabletExcerpt(`${'a'.repeat(198)}...${words(300)}`)).toBe(`${'a'.repeat(198)}...`);
});
