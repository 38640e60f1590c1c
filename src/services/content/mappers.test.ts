/*
 * Checks how mappers deal with incomplete or oddly typed answers. Most cases first send a raw
 * object through read with its schema and then through the mapper, as the defaults arise from both
 * steps together. The picture helpers are called directly.
 */
import { mobileBoxerToBoxerEvent } from './boxerMapper';
import { mobileEventsToFightEventsApi } from './eventMapper';
import { boxerImageDataFromThumb, promoteBoxerHeroImage } from './images';
import { neededList, read } from '../schemas';
import { mobileBoxer, mobileEventListItem, mobilePostListItem, v2Place } from './payloads';
import { v2PlaceToBarsData } from './placeMapper';
import { mobilePostsToNewsApi, newsAttributesPreProcess } from './postMapper';

test('an event without times has none, rather than the present moment', () => {
  const { data, pagination } = mobileEventsToFightEventsApi({
    data: read(neededList(mobileEventListItem), [{ id: 1 }])!,
  });
  expect(data[0]?.finish.isValid()).toBe(false);
  // NaN makes every comparison by order false, so such an event counts neither as finished nor as
  // still to come.
  expect(data[0]?.finish_at).toBeNaN();
  // The body has no paging fields, so the one item it holds stands for total and limit.
  expect(pagination).toEqual({ total: 1, offset: 0, limit: 1 });
});

test('a boxer keeps sizes as sent and gets defaults for what is missing', () => {
  const sent = {
    id: 1,
    height: '5.10',
    reach: 180,
    won: null,
    lost: null,
    wiki_link: '',
    fight_history_boxers: { 'AB-1': { id: 2 } },
  };
  const { attributes, relations } = mobileBoxerToBoxerEvent(read(mobileBoxer, sent)!);
  // Missing wins become 0, but lost keeps its null, so an unknown number of losses isn't shown as
  // none.
  expect(attributes).toMatchObject({ height: '5.10', reach: 180, won: 0, lost: null, bio: '', videos: [] });
  expect(attributes.wiki_link).toBeUndefined();
  // Opponents are keyed by lower-case uuid, so a lookup has to lower-case its key, too.
  expect(attributes.fightHistoryBoxers).toMatchObject({ 'ab-1': { id: 2, won: 0 } });
  expect(relations).toEqual({ tags: [], posts: [], events: [] });
});

test('what is known of an event shows in a boxer’s profile, too', () => {
  const event = { id: 7, full_fight_url: 'https://a.example/fight' };
  const { relations } = mobileBoxerToBoxerEvent(read(mobileBoxer, { id: 1, related_events: [event] })!);
  expect(relations.events).toMatchObject([event]);
});

// The first poll has no options at all and can't be read; the second has an empty list, which is
// valid. The unreadable poll must cost only the quizzes, not the post around it.
test('a post survives without a date or with polls that can’t be read', () => {
  const poll = { uuid: 'q', title: 'Who wins?', visibility_type: 'all' };
  const items = [
    { id: 1, excerpt: 'Short', quizzes: [poll] },
    {
      id: 2,
      post_at: '2026-01-01T00:00:00Z',
      image_data: { thumb_src: '/a.jpg' },
      quizzes: [{ ...poll, options: [] }],
    },
  ];
  const [undated, dated] = mobilePostsToNewsApi({ data: read(neededList(mobilePostListItem), items)! }).data;
  // Called for what it does to the attributes in place; its result isn't used.
  for (const post of [undated, dated]) newsAttributesPreProcess(post!.attributes);
  expect(undated?.attributes).toMatchObject({ description: 'Short', post: 0, post_at: '' });
  expect(undated?.attributes).not.toHaveProperty('image_data');
  expect(undated?.relations).toEqual({ boxers: [], tags: [] });
  // The thumbnail also serves as the full picture, and updated_at takes the time of the post.
  expect(dated?.attributes).toMatchObject({
    post: Date.UTC(2026, 0, 1),
    image_data: { src: '/a.jpg', thumb_src: '/a.jpg', updated_at: '2026-01-01T00:00:00Z' },
  });
  expect(dated?.relations.quizzes).toHaveLength(1);
});

// Coordinates count only as a pair: with lat null and lng -97.7 both become 0, rather than mixing
// a real longitude with a made-up latitude. Numbers sent as text, such as "40.5", are accepted.
test.each([
  [
    { lat: '40.5', lng: -3 },
    { latitude: 40.5, longitude: -3 },
  ],
  [{}, { latitude: 0, longitude: 0 }],
  [
    { lat: null, lng: -97.7 },
    { latitude: 0, longitude: 0 },
  ],
  [
    { lat: 40.5, lng: 'west' },
    { latitude: 0, longitude: 0 },
  ],
])('a place sent with %j stands at %j', (sent, coordinates) => {
  const place = v2PlaceToBarsData(read(v2Place, { id: '1', uuid: 'l', is_featured: '1', ...sent })!);
  expect(place.attributes).toMatchObject({ id: 1, is_featured: 1, address: { coordinates } });
});

test('full pictures lie beside their thumbnails', () => {
  expect(boxerImageDataFromThumb('')).toBeNull();
  // The folder "/thumb_/" stays, because the pattern wants a character of a file name after
  // "thumb_".
  expect(boxerImageDataFromThumb('/thumb_/thumb_ali.jpg')?.src).toBe('/thumb_/ali.jpg');
  const plain = { src: '/a.png', thumb_src: '', width: 0, height: 0 };
  // A picture without a thumbnail address in src comes back as the same object, not a copy.
  expect(promoteBoxerHeroImage(plain)).toBe(plain);
  // The empty thumb_src is filled with the old src before that becomes the full address.
  expect(promoteBoxerHeroImage({ ...plain, src: '/thumb_a.png' })).toMatchObject({
    src: '/a.png',
    thumb_src: '/thumb_a.png',
  });
});
