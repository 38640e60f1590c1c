/*
 * Runs Markdown through the real tokenizer and renderer and checks what ends up on the page: text,
 * roles and styles. Opening a link and the slot for videos are replaced, so that a press can be
 * checked and a video counted.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { openURL } from '@/platform/linking';
import { createMarkdownStyles } from '@/theme/markdownStyles';
import { CustomRenderer } from './CustomRenderer';
import { lexMarkdown } from './tokenizer';

jest.mock('@/platform/linking', () => ({ openURL: jest.fn(async () => {}) }));

const draw = (text: string) =>
  render(<>{new CustomRenderer().render(lexMarkdown(text), createMarkdownStyles('#123456', 'en'))}</>);
/**
 * Reads the style of the innermost element around the text, so a size inherited from a parent
 * isn't seen here.
 */
const style = (text: string) => getComputedStyle(screen.getByText(text));

test('runs in a heading take its size, and a link its weight too', () => {
  draw('# The *champion* [returns](/events/12) `10-9`\n\nSee [more](/events/12)');
  // The colour is the `#123456` given in `draw`: hex 12, 34 and 56 are 18, 52 and 86.
  expect(style('returns')).toMatchObject({ fontSize: '26px', fontWeight: '700', color: 'rgb(18, 52, 86)' });
  // These two set no size of their own, which leaves them the heading's.
  expect([style('champion').fontSize, style('10-9').fontSize]).toEqual(['', '']);
  expect(style('more')).toMatchObject({ fontSize: '15px', color: 'rgb(18, 52, 86)' });
});

test('a list written in HTML is a list, and a section below a line of text keeps its title', () => {
  draw('The card:\n<accordion title="Bouts">\n\n<ol><li>One</li><li>Two</li></ol>\n\n</accordion>');
  expect(screen.getByRole('button', { name: 'Bouts' })).toBeTruthy();
  // The number is drawn as text inside the item, hence `1.One`.
  expect(screen.getAllByRole('listitem').map((item) => item.textContent)).toEqual(['1.One', '2.Two']);
});

test('a list in HTML begins with its own number, and stays in its cell of a table', () => {
  const { container } = draw(
    '| a | <ul><li>One</li><li>Two</li></ul> |\n|---|---|\n| b | c |\n\n<ol start="3"><li>Three</li></ol>',
  );
  // In a cell the list becomes lines of text with bullets, so the only list item left is the one
  // numbered 3 below the table.
  expect(container.textContent).toBe('a• One\n• Twobc3.Three');
  expect(screen.getAllByRole('listitem')).toHaveLength(1);
});

test('what may not be followed stays text, and raw tags go', () => {
  const { container } = draw('[nowhere](javascript:alert(1)) <b onclick="x()">bold</b> Tom &amp; Jerry');
  // The refused link and the `b` tag each leave their words behind, and `&amp;` is decoded.
  expect(container.textContent).toBe('nowhere bold Tom & Jerry');
  expect(screen.queryByRole('link')).toBeNull();
});

test('a picture in a link can be pressed', () => {
  draw('[![The poster](https://corvane.example/poster.jpg)](https://corvane.example/tickets)');
  fireEvent.click(screen.getByRole('link', { name: 'The poster' }));
  expect(openURL).toHaveBeenCalledWith('https://corvane.example/tickets');
});

test('a text that can’t be parsed, or lies too deep to be drawn, is shown as it is', () => {
  const deepList = Array.from({ length: 100 }, (_, level) => `${' '.repeat(2 * level)}- a`).join('\n');
  // Quotes 3000 deep, a list of 100 levels, and two tangles of unclosed or crossed emphasis; each
  // has to come back character for character.
  for (const text of ['>'.repeat(3000), deepList, '*x>'.repeat(300), '*a _b '.repeat(100) + 'c_* '.repeat(100)]) {
    const { container, unmount } = draw(text);
    expect(container.textContent).toBe(text);
    unmount();
  }
});

// A rule adds no text, so the words around a video can be compared exactly, and its label lets the
// videos be counted by address.
jest.mock('@/components/slots', () => ({ Slot: ({ url }: { url: string }) => <hr aria-label={url} /> }));

const VIDEO = 'https://www.youtube.com/watch?v=abc123def45';

// Each row has the place of the video, the Markdown, the text that must remain and the number of
// videos. A link alone in its line leaves that line empty; one within a sentence keeps its words
// there as well.
test.each([
  ['alone', `[The trailer](${VIDEO})`, '', 1],
  ['in its own line', `Before\n[The trailer](${VIDEO})\nafter`, 'Before\n\nafter', 1],
  ['in a sentence', `See **[the trailer](${VIDEO})**, then go.`, 'See the trailer, then go.', 1],
  ['at the beginning of one', `[The trailer](${VIDEO}) shows *both*.`, 'The trailer shows both.', 1],
  ['twice', `[One](${VIDEO}) or [two](${VIDEO})?`, 'One or two?', 2],
])('a video %s leaves the text around it readable', (_, text, words, videos) => {
  const { container } = draw(text);
  expect(container.textContent).toBe(words);
  expect(screen.getAllByRole('separator', { name: VIDEO })).toHaveLength(videos);
});
