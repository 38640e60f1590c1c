/*
 * Pins down how long descriptions are shortened for phones (320 characters) and tablets (200):
 * where the cut falls, that the dots come once, and that neither half a character nor half a piece
 * of markup is left.
 */
import { getTabletExcerpt, shortenDescription } from './excerpt';

/**
 * Gives exactly `length` characters, so the place of a cut can be counted: `words(8)` is `word
 * wor`.
 */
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
  // The emoji takes two UTF-16 units, at indexes 199 and 200, so a plain cut at 200 would split
  // it.
  expect(getTabletExcerpt(`${'a'.repeat(199)}🥊${words(100)}`)).toBe(`${'a'.repeat(199)}...`);
  expect(getTabletExcerpt(`**${'a'.repeat(150)}.**${' '.repeat(400)}`)).toBe(`${'a'.repeat(150)}...`);
  // Here the cut falls within the text's own dots; `withDots` strips what is left of them before
  // it adds three.
  expect(getTabletExcerpt(`${'a'.repeat(198)}...${words(300)}`)).toBe(`${'a'.repeat(198)}...`);
});

test.each([
  [
    'a link with brackets',
    `${words(185)}[the [full] card](https://corvane.app/a) ${words(60)}`,
    `${words(185)}the [full] card...`,
  ],
  [
    'a bold link',
    `${words(180)}**[the card](https://corvane.app/(a)_b)** ${words(60)}`,
    `${words(180)}the card word word w...`,
  ],
  [
    'a list',
    `${'- **item**\n'.repeat(17)}12. **The [last](/a) one** ${words(99)}`,
    `${'- **item**\n'.repeat(17)}12. The last...`,
  ],
  ['a list in HTML', `<ol>${'<li>item</li>'.repeat(17)}</ol>`, /^(\s*\d+\. item)+(\s*\d+\. \w*)?\.\.\.$/],
])('a tablet text ends in no half markup: %s', (_, description, expected) => {
  // Only the HTML case gives a pattern, which leaves the white space and the last item open.
  expect(getTabletExcerpt(description)).toEqual(
    typeof expected === 'string' ? expected : expect.stringMatching(expected),
  );
});
