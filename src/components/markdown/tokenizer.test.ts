/*
 * Checks what the lexer makes of the app's own tags and which addresses a link may lead to. The
 * first table compares the tags found anywhere in a text with an expected list, the next test
 * checks how much source each token takes, and the last table covers the address filter on its
 * own.
 */
import type { Token, Tokens } from 'marked';
import { safeHref } from './safeHref';
import { lexMarkdown } from './tokenizer';
import type { CustomToken } from './tokenizer';

const VIDEO = 'https://www.youtube.com/watch?v=abc123def45';

/** The text's own tags, wherever they stand, as "identifier:title or address". */
function ownTags(tokens: readonly Token[] = []): string[] {
  // A tag is listed before those inside it, so the expected lists run from outer to inner. A video
  // link without a title has a null one and is named by its address.
  return tokens.flatMap((token) => {
    if (token.type === 'custom') {
      const { identifier, args, tokens: inner } = token as CustomToken;
      return [`${identifier}:${String(args.title || args.href)}`, ...ownTags(inner)];
    }
    // A list keeps its entries in `items`, not in `tokens`; without this step a video in a list
    // would be missed. Tokens that lack either field count as empty.
    const { items = [] } = token as Tokens.List;
    return [...ownTags(items), ...ownTags((token as Tokens.Generic).tokens)];
  });
}

// An empty expected list means that the text stays ordinary markdown. In the case with two kinds
// of quotes, the apostrophe in "It's" doesn't end the title because no bracket follows it. A body
// of one space counts as a body, since it is trimmed only after the check; an empty one doesn't.
test.each([
  ['a section', '<accordion title="Fight card">\nMain *event*\n</accordion>', ['accordion:Fight card']],
  ['quotes of two kinds', `<accordion title='It's on">text</accordion>`, ["accordion:It's on"]],
  ['a blank body', '<accordion title="Soon"> </accordion>', ['accordion:Soon']],
  [
    'an empty title before another section',
    '<accordion title="">a</accordion> <accordion title="B">b</accordion>',
    ['accordion:B'],
  ],
  ['an empty body', '<accordion title="A"></accordion>', []],
  ['another letter case', '<Accordion title="A">a</Accordion>', []],
  ['no closing tag', '<accordion title="A">a', []],
  ['a line break in the title', '<accordion title="A\nB">a</accordion>', []],
  [
    'two sections in one line of text',
    'See <accordion title="A">a</accordion> and <accordion title="B">b</accordion>',
    ['accordion:A', 'accordion:B'],
  ],
  [
    'a video in a section',
    `<accordion title="A">\r\n\r\n[Watch](${VIDEO})\r\n</accordion>`,
    ['accordion:A', `youtube-frame:${VIDEO}`],
  ],
  ['a video in a list', `- [Watch](${VIDEO})`, [`youtube-frame:${VIDEO}`]],
  ['a video without "https://"', '[Watch](youtu.be/abc?t=5)', ['youtube-frame:https://youtu.be/abc?t=5']],
  ['a video with an entity', `[Watch](${VIDEO}&amp;t=5)`, [`youtube-frame:${VIDEO}&t=5`]],
  ['a video with an entity that wants no frame', `[Watch](${VIDEO}&amp;frame=no)`, []],
  ['a channel', '[Our channel](youtube.com/@corvane)', []],
  ['a video that wants no frame', `[Watch](${VIDEO}&frame=no)`, []],
  ['a picture of a video address', `![Watch](${VIDEO})`, []],
  ['a bare video address', VIDEO, []],
  ['another link', '[Watch](https://example.com/watch?v=1)', []],
])('own tags: %s', (_, text, expected) => {
  expect(ownTags(lexMarkdown(text))).toEqual(expected);
});

test('a tag takes exactly its own text', () => {
  const inner = '<accordion title="Inner">text</accordion>';
  const tokens = lexMarkdown(`<accordion title="Outer">a ${inner} rest</accordion>\n\n[Watch](${VIDEO}) again`);
  // The raw text shows where each token stops: a token that took too much would swallow "rest" or
  // "again". It is trimmed so that line ends don't matter.
  expect(tokens.map(({ type, raw }) => [type, raw.trim()])).toEqual([
    // Sections don't nest: the first closing tag closes the outer one.
    ['custom', `<accordion title="Outer">a ${inner}`],
    ['paragraph', 'rest</accordion>'],
    ['space', ''],
    ['custom', `[Watch](${VIDEO})`],
    ['paragraph', 'again'],
  ]);
});

// Entities are decoded before the check, so `&#58;` counts as a colon and the script address is
// refused. An address with two leading slashes names another host, so it is no path of the app,
// and a path without a leading slash is refused too.
test.each([
  ['https://example.com/?a=1&amp;b=2', 'https://example.com/?a=1&b=2'],
  ['mailto:a@example.com', 'mailto:a@example.com'],
  ['tel:+44123', 'tel:+44123'],
  ['/events/12', '/events/12'],
  ['corvane://events/12', '/events/12'],
  ['//example.com', undefined],
  ['javascript:alert(1)', undefined],
  ['javascript&#58;alert(1)', undefined],
  ['data:text/html,x', undefined],
  ['intent://scan', undefined],
  ['events/12', undefined],
])('a link to %s leads to %s', (href, expected) => {
  expect(safeHref(href)).toBe(expected);
});
