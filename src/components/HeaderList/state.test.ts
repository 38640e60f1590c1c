/*
 * Checks the header's arithmetic and its shared state without rendering anything. The layout cases
 * compare computed heights with sums worked out by hand, and the state cases write through the
 * selectors of a fresh jotai store. The scrolling cases feed positions to the pure functions of
 * followScroll, carrying offset and last position along as the scroll handler does.
 */
import { createStore } from 'jotai';
import { safeAreaState } from '@/core/shared/layout';
import { moveHeader, resizeHeader, startHeader } from './followScroll';
import { getHeaderListLayout } from './layout';
import {
  headerListBannerHeightState,
  headerListSearchActiveSelector,
  headerListSearchSelector,
  headerListSearchState,
  headerListState,
} from './state';

const phone = {
  bannerHeight: 60,
  isTablet: false,
  insets: { top: 24, bottom: 20 },
  tabBar: { tabBarHeight: 76, tabBarOffsetWithoutBannerHeight: 76 },
};
/**
 * Bar height and bar offset differ here, which tells the two list ends apart: 278 + 8 + 76 = 362
 * for the lists, 56 + 8 + 20 = 84 for the search results.
 */
const tablet = { ...phone, isTablet: true, tabBar: { tabBarHeight: 56, tabBarOffsetWithoutBannerHeight: 76 } };
/**
 * Without a search bar the titles get a top padding of 12, but just when a banner stands above
 * them.
 */
const stars = { isBoxersScreen: true, hideSearchBar: true };

describe('layout', () => {
  test.each([
    // header, around it, [search, pad, titles, hide, full, list top, list end, dots, search list end]
    ['events', {}, phone, [64, 0, 46, 110, 242, 278, 286, 254, 0]],
    ['boxers with search', { isBoxersScreen: true }, phone, [64, 0, 94, 158, 290, 326, 334, 302, 0]],
    ['boxers without search', stars, phone, [0, 12, 106, 106, 238, 274, 282, 250, 0]],
    ['boxers without search and banner', stars, { ...phone, bannerHeight: 0 }, [0, 0, 94, 94, 166, 202, 210, 178, 0]],
    ['events on a tablet', {}, tablet, [64, 0, 46, 110, 242, 278, 362, 254, 84]],
  ])('%s', (_name, params, surroundings, expected) => {
    // For events on a phone: 64 + 46 = 110 can hide, 72 + 110 + 60 = 242 is the full height, and
    // 24 + 12 more puts the list top at 278.
    const layout = getHeaderListLayout(params, surroundings);
    const { section } = layout;
    expect([
      layout.searchHeight,
      layout.titlesPadTop,
      layout.titlesHeight,
      layout.hideHeight,
      layout.fullHeight,
      section.paddingTop,
      section.offset,
      layout.processingBottom,
      section.searchOffset,
    ]).toEqual(expected);
    expect(section.searchTop).toBe(layout.searchHeight);
    expect(layout.progressViewOffset).toBe(section.paddingTop);
  });

  test('follows insets and banner, one entry for equal parameters', () => {
    const store = createStore();
    // Compares identity: a flag left out and one set to false must lead to the same atom.
    expect(headerListState({ key: 'a', isBoxersScreen: false })).toBe(headerListState({ key: 'a' }));
    expect(headerListState({ key: 'a' })).not.toBe(headerListState({ key: 'b' }));

    const state = headerListState({ key: 'a' });
    const before = store.get(state).section.paddingTop;
    store.set(safeAreaState, { top: 10, right: 0, bottom: 0, left: 0 });
    store.set(headerListBannerHeightState('a'), 0);
    // The inset adds 10, and the banner gives up the 60 it was granted before being measured.
    expect(store.get(state).section.paddingTop).toBe(before + 10 - 60);
  });
});

test('a partial write keeps the rest of the search, an equal one changes nothing', () => {
  const store = createStore();
  const search = headerListSearchSelector('c');
  const active = headerListSearchActiveSelector('c');
  store.set(search, { focus: true });
  store.set(search, { filter: true });
  expect(store.get(search)).toEqual({ text: '', focus: true, filter: true });
  expect(store.get(active)).toBe(true);

  const record = store.get(headerListSearchState('c'));
  store.set(search, { filter: true, text: '' });
  // The same object, not just an equal one, so subscribers aren't notified.
  expect(store.get(headerListSearchState('c'))).toBe(record);

  // With the text still empty, focus alone kept the search active.
  store.set(search, { focus: false });
  expect(store.get(active)).toBe(false);
  store.set(search, { text: 'ali' });
  expect(store.get(active)).toBe(true);
});

test('the header follows the direction of scrolling', () => {
  const HIDE = 110;
  let offset = startHeader(0, HIDE);
  let last = 0;
  const scroll = (...path: number[]) => {
    for (const y of path) {
      offset = moveHeader(offset, last, y, HIDE);
      last = y;
    }
    // Adding 0 turns -0 into 0, which toBe tells apart.
    return offset + 0;
  };
  expect(scroll(-80, 0, 60, 110)).toBe(0);
  // Scrolling to 140 is 30 beyond the 110 that hide, so the header has moved by 30.
  expect(scroll(140)).toBe(-30);
  expect(scroll(500)).toBe(-110);
  // Scrolling back by 10 reveals 10 at once, however far down the list is.
  expect(scroll(490)).toBe(-100);
  expect(scroll(495)).toBe(-105);
  expect(scroll(100)).toBe(0);
  expect(scroll(0)).toBe(0);
  expect([startHeader(50, HIDE) + 0, startHeader(130, HIDE), startHeader(5000, HIDE)]).toEqual([0, -20, -110]);
  // Rows above the list's place went away and left it at its top.
  expect(moveHeader(-110, 0, 0, HIDE) + 0).toBe(0);
});

// Columns are the old offset, the scroll position and the offset expected when the hideable height
// grows from 94 to 106. In the last row the list is just 120 - 106 = 14 past the limit, so the
// header may hide by no more than 14.
test.each([
  ['shown', 0, 5000, 0],
  ['hidden', -94, 5000, -106],
  ['half shown', -40, 5000, -40],
  ['hidden above a list that is nearly at its top', -94, 120, -14],
])('a header that gets higher stays %s', (_name, offset, y, expected) => {
  expect(resizeHeader(offset, 94, y, 106) + 0).toBe(expected);
});
