/*
 * Checks the plain functions behind the feed and the page of a post, without rendering anything.
 * Most tests build posts with the `post` helper and compare only the ids that come out, so the
 * order of a list is checked along with its content. Posts of the helper share nearly the same
 * date unless a test gives them one.
 */
import type { NewsData, NewsIdData } from '@/services/records';
import { holdPosts } from './feed/useHeldPosts';
import { uniquePosts } from './feed/uniquePosts';
import { readImages, toPictures } from './pictures/pictures';
import { choosePost, createNewsEmpty, createNewsParamsExtend } from './post/newsParams';
import { chooseRelated } from './post/useRelatedNews';

/**
 * Later spreads win: `attributes` can replace the type or the uuid, which is otherwise made from
 * the id, as `post-6` for 6.
 */
const post = (id: number, attributes: object = {}, tags: string[] = []): NewsData => ({
  attributes: { ...createNewsEmpty().attributes, id, uuid: `post-${id}`, type: 'news', ...attributes },
  relations: { boxers: [], tags },
});
const idsOf = (posts: NewsData[]) => posts.map(({ attributes }) => attributes.id);

// Each row holds raw route params and the fields expected of them. Text that is no number becomes
// the uuid, and anything that isn't an object yields the empty post.
test.each<[unknown, { id: number; uuid: string; title: string }]>([
  [{ id: '42' }, { id: 42, uuid: '', title: '' }],
  [
    { id: 'a-uuid', attributes: { title: 'Ignored' } },
    { id: 0, uuid: 'a-uuid', title: '' },
  ],
  [{ id: '' }, { id: 0, uuid: '', title: '' }],
  [{ attributes: { id: '42', title: 'News' } }, { id: 42, uuid: '', title: 'News' }],
  [undefined, { id: 0, uuid: '', title: '' }],
  ['42', { id: 0, uuid: '', title: '' }],
])('the page is opened with %j', (params, expected) => {
  // The cast lets in params that the type forbids, such as a bare string.
  expect(createNewsParamsExtend(params as never).attributes).toMatchObject(expected);
});

test('the loaded post takes the place of what was known, and a message lends it no picture', () => {
  const image_data = { src: 'https://pictures.example/a.jpg', thumb_src: '', width: 0, height: 0 };
  const asked = createNewsParamsExtend({ attributes: { id: 1, title: 'Known', image_data } });
  // It has the same id as `asked`, which is what lets it replace the known post.
  const loaded = post(1, { title: 'Loaded', image_data }) as NewsIdData;
  const shown = (from?: 'notifications', answer?: NewsIdData) => {
    const { attributes } = choosePost(asked, answer, from).post;
    return [attributes.title, Boolean(attributes.image_data)];
  };
  expect(shown()).toEqual(['Known', true]);
  expect(shown('notifications')).toEqual(['Known', false]);
  expect(shown('notifications', loaded)).toEqual(['Loaded', true]);
  // An answer for post 2 doesn't belong to post 1, so the known one stays.
  expect(shown(undefined, post(2) as NewsIdData)).toEqual(['Known', true]);
});

test('related posts are those that the post names, else news with its tags, else the newest', () => {
  const day = (date: number) => ({ post_at: `2026-05-${String(date).padStart(2, '0')}T10:00:00Z` });
  // Ids 1 to 6 carry the tag and a higher id is a newer post.
  const feed = Array.from({ length: 12 }, (_, index) => post(index + 1, day(index + 1), index < 6 ? ['a'] : []));
  // The newest of all and tagged, yet a video, so it must turn up in none of the results.
  feed.push(post(13, { ...day(13), type: 'video' }, ['a']));
  const choose = (tags: string[], preloaded?: NewsData[], excludeId: number | string = 99) =>
    idsOf(chooseRelated(feed, { tags, excludeId, preloaded }));
  // Six posts are tagged, enough for five, so the untagged newer ones are left out.
  expect(choose(['a'])).toEqual([6, 5, 4, 3, 2]);
  // Without post 6 exactly five tagged ones remain, which is still enough.
  expect(choose(['a'], undefined, 'post-6')).toEqual([5, 4, 3, 2, 1]);
  // No post has this tag, so the newest news of any tag steps in.
  expect(choose(['b'])).toEqual([12, 11, 10, 9, 8]);
  expect(choose([])).toEqual([]);
  // Named posts keep the order they came in: 1 is excluded first, then the remaining six are cut
  // to five.
  expect(
    choose(
      ['a'],
      [7, 1, 2, 3, 4, 5, 6].map((id) => post(id)),
      1,
    ),
  ).toEqual([7, 2, 3, 4, 5]);
  expect(choose(['a'], [])).toEqual([]);
});

test('a post that a newer one moved to the next page is shown once, in its place', () => {
  expect(idsOf(uniquePosts([3, 2, 1, 1, 0].map((id) => post(id))))).toEqual([3, 2, 1, 0]);
});

test('posts that come while somebody reads wait above, and none goes', () => {
  const posts = (...ids: number[]) => ids.map((id) => post(id));
  const corrected = post(4, { title: 'Corrected' });
  // 7 and 6 are newer than what is shown and wait; 2 stays although the new answer lacks it, and
  // the older 1 joins at the end.
  const held = holdPosts(posts(5, 4, 3, 2), [...posts(7, 6, 5), corrected, ...posts(3, 1)]);
  expect(idsOf(held)).toEqual([5, 4, 3, 2, 1]);
  expect(held[1]).toBe(corrected);
  // With no post in common, the new list replaces the old one.
  expect(idsOf(holdPosts(posts(5, 4), posts(9, 8)))).toEqual([9, 8]);
});

test('further pictures lie beside the main one, or elsewhere', () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const main = { src: 'https://pictures.example/7/main.jpg', thumb_src: '', width: 3, height: 2 };
  // The number in the list is dropped, and the capital scheme still counts as a full address.
  const images = readImages('["2.jpg", 5, "HTTPS://other.example/3.jpg"]');
  expect(toPictures(main, images).map(({ src }) => src)).toEqual([
    main.src,
    'https://pictures.example/7/2.jpg',
    'HTTPS://other.example/3.jpg',
  ]);
  expect(toPictures({ ...main, src: 'main.jpg' }, images)).toHaveLength(1);
  expect([readImages('2.jpg'), readImages('{}'), readImages(null)]).toEqual([[], [], []]);
  warn.mockRestore();
});
