/*
 * Runs the text helpers over tables of input and expected output: markdown turned into plain text,
 * descriptions cut short, names fitted to their lines, typed text rid of links and surplus emojis,
 * and strings cut at a length. The cases stand alone and share no state. Typed text also gets
 * thousands of pseudo-random strings, because cleaning that runs at every keystroke must settle on
 * one result.
 */
import { cutText } from './cutText';
import { descriptionMin } from './descriptionMin';
import { markdownToText } from './markdownToText';
import { oneLine } from './oneLine';
import { formatTwoLinePersonName, preventTrailingOrphan } from './personName';
import { getUrls, limitEmojis, replaceUrl, splitWrap, validationText } from './userText';

/**
 * Has to match the private notice in userText.ts letter by letter, its quotation marks included.
 */
const NOTICE = '"Sorry we don\'t allow external links or text styling here"';

// An unknown entity or a half tag comes through as text, whereas a script goes along with its
// content.
it.each([
  ['# Title\n\nSome **bold** [link](https://a.b) ![picture](u)', 'Title\n\nSome bold link picture'],
  ['- one\n- [x] two\n  - three\n\nafter', 'one\ntwo\nthree\n\nafter'],
  ['| a | b |\n|---|---|\n| 1 | 2 |', 'a b \n1 2'],
  ['Tom &amp; Jerry &#8211; caf&eacute; &unknown;', 'Tom & Jerry – café &unknown;'],
  ['one<br>two  \nthree\n\n---\n\n> quoted', 'one\ntwo\nthree\n\n\nquoted'],
  ['On Tuesday.<br>Doors <b>op</b>en.</p><p>Bring a&nbsp;friend.', 'On Tuesday.\nDoors open.\n\nBring a\u00a0friend.'],
  ['<div>\n    <p>On Tuesday.</p><p>Tom &amp; Jerry.</p>\n</div>', 'On Tuesday.\n\nTom & Jerry.'],
  ['<accordion title="Bio">\nBorn in **Leeds**.\n</accordion>\n\nend', 'Born in Leeds.\n\nend'],
  ['Card:<ol><li>One<ul><li>a</li></ul></li>\n<li><p>Two</p></li></ol>end', 'Card:\n\nOne\na\nTwo\n\nend'],
  // Lists that lack an end.
  ['<ul><li>a</li><li>b</li>\n\nOne.\n\nTwo.', 'a\nb\n\nOne.\n\nTwo.'],
  ['<ul><li>a<li>b<p>One.</p><ul><li>c</li></ul>Two.', 'a\nb\n\nOne.\n\nc\n\nTwo.'],
  ['<ul><li>a<ul><li>b</li></li><li>c<ul><li>d</li></ul>e</li></ul>f', 'a\n\nb\nc\n\nd\n\ne\n\nf'],
  ['<ul><li>a'.repeat(40), 'a\n'.repeat(40).trim()],
  ['<script>\nalert(1)\n</script>\n\nseen', 'seen'],
  ['', ''],
  // What nobody can read, or draw, is a text like any other.
  ['<div ', '<div'],
  ['>'.repeat(3000), '>'.repeat(3000)],
  ['- '.repeat(31) + 'a', '- '.repeat(31) + 'a'],
])('turns the markdown %j into %j', (markdown, text) => {
  expect(markdownToText(markdown)).toBe(text);
});

describe('descriptionMin', () => {
  const word = 'abcdefghi ';

  it('cuts at the first break at or after the limit', () => {
    // The only space stands at index 330, so the cut falls there; 500 letters without a space come
    // back as 319 and the dots.
    const line = `${'a'.repeat(330)} ${'b'.repeat(169)}`;
    expect(descriptionMin(line)).toBe(`${'a'.repeat(330)}...`);
    expect(descriptionMin('x'.repeat(500))).toBe(`${'x'.repeat(319)}...`);
  });

  it('takes the plain text of the cut line only', () => {
    // The first line keeps its asterisks, since only the second, where the cut falls, is turned
    // into plain text.
    expect(descriptionMin(`**one**\r\n**two** ${word.repeat(3)}`, 15)).toBe('**one**\r\ntwo abcdefghi abc...');
  });

  it('looks at five lines and leaves short texts alone', () => {
    // Five short lines with their breaks take 35 characters, so the expected 320 hold 285 of the
    // sixth line's letters, and no dots follow.
    const lines = [...Array<string>(5).fill('short'), 'z'.repeat(400)].join('\r\n');
    expect(descriptionMin(lines)).toBe(lines.slice(0, 320));
    expect(descriptionMin('short')).toBe('short');
  });

  it('ends in no half link', () => {
    // The link fills positions 12 to 33: a limit of 15 falls into its label, 32 into its address
    // and 40 behind it.
    const lines = ['a', 'b', 'c', 'd', '[the card](/events/12) is'].join('\r\n');
    for (const limit of [15, 32]) expect(descriptionMin(`${lines}\r\nlast`, limit)).not.toMatch(/\[|events/);
    expect(descriptionMin(`${lines}\r\nlast`, 40)).toContain('[the card](/events/12)');
  });
});

// A mark repeated 200 times shrinks to three, but names in scripts that stack several marks must
// stay whole, as must the joiners inside Persian words and family emojis.
it.each([
  ['Mia\n\u202Egro.live\u2066', 'Mia gro.live'],
  [`Mia${' \u2003'.repeat(40)}Lind`, 'Mia Lind'],
  ['\u200B\u3164\u2800\u200D', ''],
  [`a${'\u0300'.repeat(200)}b`, `a${'\u0300'.repeat(3)}b`],
  ['x'.repeat(10_000), 'x'.repeat(100)],
  ['\u200FJo\u00ADan \u200Bสม\u200Bชาย', 'Joan สมชาย'],
  ...['မျိုးမြို့', 'Nguyễn Thế'.normalize('NFD'), 'ड़ाँ', 'སྒྲུབས'].map((name) => [name, name]),
  ['علی\u200Cرضا 👩‍👧 नमस्ते', 'علی\u200Cرضا 👩‍👧 नमस्ते'],
])('keeps the name %j to its line', (name, expected) => {
  expect(oneLine(name)).toBe(expected);
});

// Only the first gap becomes a line break; the second, two spaces wide, shrinks to one no-break
// space.
it.each([
  ['  Sam ', 'Sam'],
  ['Sam Lee  Jr', 'Sam\nLee\u00a0Jr'],
])('lays out the name %j', (name, expected) => {
  expect(formatTwoLinePersonName(name)).toBe(expected);
});

it.each([
  ['   ', '   '],
  [' one ', 'one'],
  ['one two three', 'one two\u00a0three'],
])('keeps the last word of %j company', (text, expected) => {
  expect(preventTrailingOrphan(text)).toBe(expected);
});

describe('typed text', () => {
  // Near misses stay: "come" goes on after "com", an @ stands before "site.com", and "live" and
  // "net" count as endings only before a slash or, for "net", other punctuation too.
  it.each([
    ['look http://a.example/x now', `look ${NOTICE} now`],
    ['go to WWW.site.com', `go to ${NOTICE}`],
    ['buy at cheap-tickets.com today', `buy at ${NOTICE} today`],
    ['javascript://x', NOTICE],
    ['ok.come on', 'ok.come on'],
    ['mail me@site.com please', 'mail me@site.com please'],
    ['He won.In round 3.Great', 'He won.In round 3.Great'],
    ['What a fight.live from Vegas. More info.net, ok', 'What a fight.live from Vegas. More info.net, ok'],
  ])('cleans %j', (text, expected) => {
    expect(validationText(text)).toBe(expected);
  });

  it('keeps one empty line and ten emojis', () => {
    expect(splitWrap('a\r\n\r\n \r\n\r\nb\rc')).toBe('a\n\nb\nc');
    expect(splitWrap(`o${'\u0301'.repeat(40)}k`)).toBe('o\u0301\u0301\u0301k');
    expect(limitEmojis(`${'🥊'.repeat(12)}!`)).toBe(`${'🥊'.repeat(10)}!`);
    // One group counts as four emojis, for joined people, a flag and a skin tone belong to a
    // single one. Ten are thus two groups and the first two signs of the third.
    expect(limitEmojis(`${'👨‍👩‍👧🇬🇧❤️👍🏽'.repeat(3)}`)).toBe('👨‍👩‍👧🇬🇧❤️👍🏽'.repeat(2) + '👨‍👩‍👧🇬🇧');
    // Digits, # and * carry Unicode's Emoji property, so a pattern built on that alone would count
    // them.
    expect(limitEmojis('12 # *')).toBe('12 # *');
    // The selector goes with the eleventh emoji; left behind, it would attach itself to the tenth.
    expect(limitEmojis(`${'🥊'.repeat(11)}\uFE0F`)).toBe('🥊'.repeat(10));
  });

  it('gives the same when it is applied to its own result', () => {
    // Fragments that mean something new once they meet: halves of a flag, a joiner, a scheme, the
    // parts of a line break.
    const pieces = [
      'http://',
      'a.com',
      ' ',
      '\n',
      '\r',
      '🥊',
      '🇬',
      '🇧',
      '\u200d',
      '👩',
      'www.',
      '/',
      '.',
      'x',
      '"',
      '\uFE0F',
    ];
    // A fixed seed gives the same texts on every run, so a failure can be repeated. The first step
    // makes 7 * 48271 = 337897, which modulo 40 is 17, so the first text has 18 pieces.
    let seed = 7;
    const random = (below: number) => (seed = (seed * 48_271) % 2_147_483_647) % below;
    for (let run = 0; run < 3000; run += 1) {
      const text = Array.from({ length: 1 + random(40) }, () => pieces[random(pieces.length)]).join('');
      const once = validationText(text);
      expect(validationText(once)).toBe(once);
      expect(splitWrap(splitWrap(text))).toBe(splitWrap(text));
    }
  });

  it('finds the links that a text may open', () => {
    const text = 'See https://a.example/x?y=1, www.b.example/(z) or javascript://c and file.txt.';
    // Closing punctuation is cut off, even the bracket that belongs to "(z)". An address with www
    // gets https in front, and other schemes and bare file names are left out.
    expect(getUrls(replaceUrl(text))).toEqual([
      { text: 'https://a.example/x?y=1', url: 'https://a.example/x?y=1' },
      { text: 'www.b.example/(z', url: 'https://www.b.example/(z' },
    ]);
  });
});

// Lengths count UTF-16 units, and an emoji takes two or more. Cutting the thumb at 4 would drop
// its skin tone and leave another sign, so the whole of it goes.
test.each([
  ['a short text', 20, 'a short text'],
  ['a long text', 6, 'a long'],
  ['ab🥊', 3, 'ab'],
  ['ab👨‍👩‍👧 and so on', 6, 'ab'],
  ['ab👍🏽', 4, 'ab'],
  ['ab🇯🇵', 4, 'ab'],
  ['ab𠮷', 3, 'ab'],
])('cutting "%s" after %i leaves no part of a letter', (text, length, expected) => {
  expect(cutText(text, length)).toBe(expected);
});
