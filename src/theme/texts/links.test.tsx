/*
 * Checks where a tapped link leads, how a text is split into links, and how much of a long text is
 * drawn. The platform's opener and the app's navigation are mocked, so the address check and the
 * choice between the two run for real.
 */
import { fireEvent, render, screen } from '@testing-library/react';

import { openURL } from '@/platform/linking';
import { settings } from '@/platform/settings';

import { Link } from './Link';
import { splitLinks, TextUrl } from './TextUrl';
import { BodyText } from './texts';

jest.mock('@/platform/linking', () => ({ openURL: jest.fn(async () => {}) }));
/**
 * Jest lifts `jest.mock` above the declarations and lets its factory name an outer variable only
 * if that begins with `mock`. The arrow function below reads it when called, by which time it is
 * set.
 */
const mockNavigate = jest.fn();
jest.mock('@/core/shared/appLinking', () => ({ navigateToLink: (path: string) => mockNavigate(path) }));

const opened = openURL as jest.Mock;
// Clears the recorded calls but keeps the implementations, so `openURL` still returns a promise.
beforeEach(() => jest.clearAllMocks());

/**
 * Unmounts after each tap, since `getByText` throws when two links say "here".
 */
const tap = (href: string) => {
  const { unmount } = render(<Link href={href}>here</Link>);
  fireEvent.click(screen.getByText('here'));
  unmount();
};

it('follows paths inside the app and hands other addresses to the system', () => {
  tap('/events/120');
  expect(mockNavigate).toHaveBeenCalledWith('/events/120');
  expect(opened).not.toHaveBeenCalled();
  const outside = ['https://corvane.app/x', 'HTTP://corvane.app', 'mailto:a@b.c', 'tel:+1', 'corvane://events/1'];
  outside.forEach(tap);
  // `flat` joins the argument lists of the calls, so this checks the addresses, their order and
  // that nothing else was passed.
  expect(opened.mock.calls.flat()).toEqual(outside);
});

it('opens the web site’s page for a path that no screen answers to', () => {
  mockNavigate.mockImplementationOnce(() => {
    throw new Error('No screen');
  });
  tap('/nowhere');
  expect(opened).toHaveBeenCalledWith(`${settings.webOrigin}/nowhere`);
});

it.each([
  'javascript:alert(1)',
  ' javascript:alert(1)',
  'file:///etc/passwd',
  '//example.com',
  'intent://x#Intent;end',
  'data:text/html,x',
])('ignores %s', (href) => {
  tap(href);
  expect(opened).not.toHaveBeenCalled();
});

/**
 * 60 signs: 20 up to the last slash and 40 letters. The shown part ends after 40, the opened
 * address doesn't.
 */
const long = `https://corvane.app/${'a'.repeat(40)}`;

it.each([
  ['  plain  ', [{ text: 'plain' }]],
  ['\u202Ehttps://a.live', [{ text: 'https://a.live', url: 'https://a.live' }]],
  [
    `see www.a.com, then ${long}`,
    [
      { text: 'see ' },
      { text: 'www.a.com', url: 'https://www.a.com' },
      { text: ', then ' },
      { text: long.slice(0, 40), url: long },
    ],
  ],
])('splits %j into runs', (text, runs) => {
  expect(splitLinks(text)).toEqual(runs);
});

it('makes no thousand links of a text', () => {
  const text = 'www.a.com '.repeat(1000).trim();
  const runs = splitLinks(text);
  expect(runs.filter(({ url }) => url)).toHaveLength(20);
  expect(runs.map((run) => run.text).join('')).toBe(text);
});

// Two lines allow three parts and (2 + 1) × 500 = 1500 signs, which gives the first two results;
// the third text is short enough to stay whole.
it.each([
  ['a\n'.repeat(5000), 'a\na\na'],
  ['x'.repeat(10_000), 'x'.repeat(1500)],
  ['one\ntwo', 'one\ntwo'],
])('of a text with two lines no more is drawn than they can show', (text, shown) => {
  const { container, rerender } = render(<BodyText numberOfLines={2}>{text}</BodyText>);
  expect(container.textContent).toBe(shown);
  rerender(<TextUrl numberOfLines={2} text={text} />);
  expect(container.textContent).toBe(shown);
  rerender(<BodyText>{text}</BodyText>);
  expect(container.textContent).toBe(text);
});

it('opens the whole address of a shortened link', () => {
  render(<TextUrl text={long} />);
  fireEvent.click(screen.getByText(long.slice(0, 40)));
  expect(opened).toHaveBeenCalledWith(long);
});
