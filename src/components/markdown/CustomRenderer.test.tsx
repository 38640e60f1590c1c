import { render, screen } from '@testing-library/react';
import { createMarkdownStyles } from '@/theme/markdownStyles';
import { CustomRenderer } from './CustomRenderer';
import { lexMarkdown } from './tokenizer';

const draw = (text: string) =>
  render(<>{new CustomRenderer().render(lexMarkdown(text), createMarkdownStyles('#123456', 'en'))}</>);
const style = (text: string) => getComputedStyle(screen.getByText(text));

test('runs in a heading take its size, and a link its weight too', () => {
  draw('# The *champion* [returns](/events/12) `10-9`\n\nSee [more](/events/12)');
  expect(style('returns')).toMatchObject({ fontSize: '26px', fontWeight: '700', color: 'rgb(18, 52, 86)' });
  expect([style('champion').fontSize, style('10-9').fontSize]).toEqual(['', '']);
  expect(style('more')).toMatchObject({ fontSize: '15px', color: 'rgb(18, 52, 86)' });
});

test('what may not be followed stays text, and raw tags go', () => {
  const { container } = draw('[nowhere](javascript:alert(1)) <b onclick="x()">bold</b> Tom &amp; Jerry');
  expect(container.textContent).toBe('nowhere bold Tom & Jerry');
  expect(screen.queryByRole('link')).toBeNull();
});
