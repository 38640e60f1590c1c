/*
 * Drives the sponsor's page through adInterstitialModalState and watches its closeEvent. The
 * inline page is replaced by a mock that draws nothing but keeps its props, so a test can play the
 * page: report that it has loaded, or leave for an address.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { createEventEmitter } from '@/core/hooks';
import { safeAreaState } from '@/core/shared/layout';
import { store } from '@/core/store';
import type { InlinePageProps } from '@/platform/InlinePage';
import * as linking from '@/platform/linking';
import { adInterstitialModalState } from '../state';
import { AdInterstitialModal } from './AdInterstitialModal';

/**
 * Jest lifts the mock's factory above this line and lets it use an outer variable only if the name
 * begins with mock.
 */
let mockPage: InlinePageProps;
jest.mock('@/platform/InlinePage', () => ({
  InlinePage(props: InlinePageProps) {
    mockPage = props;
    return null;
  },
}));

const closed = jest.fn();

function open(id: number): HTMLElement {
  const closeEvent = createEventEmitter();
  closeEvent.addListener(closed);
  const scripts = {
    scriptSrc: 'https://sponsor.example/high.js',
    scriptSrcHorizontal: 'https://sponsor.example/wide.js',
  };
  act(() => store.set(adInterstitialModalState, { id, closeEvent, ...scripts, countries: 'US', showForViews: 1 }));
  return screen.getByTestId('sponsor_close');
}

beforeEach(() => {
  jest.useFakeTimers();
  closed.mockClear();
  render(<AdInterstitialModal />);
});
afterEach(() => jest.useRealTimers());

// The first click comes while the page loads and does nothing. The second page starts with its own
// five seconds: at 4999 ms its button is still disabled, one millisecond later it works.
test('a page can be closed once it has loaded, or after five seconds', () => {
  const button = open(1);
  fireEvent.click(button);
  act(() => mockPage.onLoading(false));
  expect(closed).not.toHaveBeenCalled();
  fireEvent.click(button);
  expect([closed.mock.calls.length, store.get(adInterstitialModalState)]).toEqual([1, null]);

  const late = open(2);
  act(() => jest.advanceTimersByTime(4999));
  fireEvent.click(late);
  expect(closed).toHaveBeenCalledTimes(1);
  act(() => jest.advanceTimersByTime(1));
  fireEvent.click(late);
  expect(closed).toHaveBeenCalledTimes(2);
});

test('its title and its button stand below the status bar', () => {
  store.set(safeAreaState, { top: 24, right: 0, bottom: 0, left: 0 });
  open(4);
  expect(getComputedStyle(screen.getByTestId('sponsor_page').firstElementChild!).height).toBe('24px');
});

// Four addresses of other schemes come first; the http one is the only call, so the others were
// dropped.
test('only web pages are opened, and outside', () => {
  const openURL = jest.spyOn(linking, 'openURL').mockResolvedValue();
  open(3);
  for (const address of ['file:///etc/hosts', 'tel:123', 'corvane://shop', 'javascript:alert(1)'])
    mockPage.onLeave(address);
  mockPage.onLeave('http://sponsor.example/offer');
  expect(openURL.mock.calls).toEqual([['http://sponsor.example/offer']]);
});
