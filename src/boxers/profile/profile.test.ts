/*
 * Tests the pure helpers behind the profile: reading the opening parameters, parsing the fight
 * history, the knockout text, the choice of videos and the name of a link's service. Nothing is
 * rendered; plain values go in and the results are compared.
 */
import { getLinkName } from './BoxerProfileBio';
import { getVideoGroups } from './BoxerProfileVideos';
import { createBoxerParamsExtend } from './boxerParams';
import { parseFightHistory } from './parseFightHistory';
import { getKnockoutText } from './Statistics';

const UUID = '8f14e45f-ceea-467f-a1d6-0b9e3c2f1a77';

// Each row lists only the fields it cares about, as toMatchObject ignores the rest.
it.each<[string, unknown, object]>([
  ['a link with an id', { id: '123' }, { id: 123, uuid: '' }],
  ['a link with a uuid', { id: UUID }, { id: 0, uuid: UUID }],
  ['a record', { attributes: { id: 7, first_name: 'Sam' } }, { id: 7, first_name: 'Sam', birth_date: '' }],
  ['a record without an id', { attributes: { id: 0, uuid: UUID } }, { id: 0, uuid: UUID }],
  ['an opponent', { id: 7, uuid: UUID, last_name: 'Lee' }, { id: 7, last_name: 'Lee' }],
  ['nothing', undefined, { id: 0, uuid: '', first_name: '' }],
])('reads the boxer from %s', (_name, params, expected) => {
  const boxer = createBoxerParamsExtend(params);
  expect(boxer.attributes).toMatchObject(expected);
  // Compared in full: the relations must be there as empty lists even when nothing was passed.
  expect(boxer.relations).toEqual({ tags: [], posts: [], events: [] });
});

it.each([
  [
    'a linked opponent',
    '05/14/22 vs. **[Sam Lee](boxer/8f2c9a)**, W-TKO, 7/12',
    ['Sam Lee', '8f2c9a', 'W-TKO', '7/12'],
  ],
  ['a plain name', ' \t05/14/22 vs. **Sam Lee**,D, 12/12 (title)\r', ['Sam Lee', undefined, 'D', '12/12']],
  ['a web address', '05/14/22 vs. **[Sam](https://a/b/7)**, L, 1/8', ['Sam', '/a/b/7', 'L', '1/8']],
  ['a link without a key', '05/14/22 vs. **[Sam](lee)**, L, 1/8', ['[Sam](lee)', undefined, 'L', '1/8']],
  ['a list', '- 05/14/22 vs. **Sam**, L, 1/8', undefined],
  ['a small result', '05/14/22 vs. **Sam**, w, 1/8', undefined],
  ['no rounds', '05/14/22 vs. **Sam**, W', undefined],
])('reads %s in a fight history', (_name, line, expected) => {
  // The heading and the empty last line must yield no fights of their own.
  const fights = parseFightHistory(`Fights\n${line}\n`);
  expect(fights.map(({ name, boxerId, result, rounds }) => [name, boxerId, result, rounds])).toEqual(
    expected ? [expected] : [],
  );
});

// 5 of 7 is 71.4 and is cut to 71; 29 of 50 would show 57 if the division came first.
it('cuts the share of knockouts and leaves out that of nothing', () => {
  const texts = [
    [5, 7],
    [3, 3],
    [29, 50],
    [0, 10],
    [undefined, 3],
  ] as const;
  expect(texts.map(([knockouts, fights]) => getKnockoutText(knockouts, fights))).toEqual([
    '5 KO (71%)',
    '3 KO (100%)',
    '29 KO (58%)',
    '0 KO',
    '0 KO',
  ]);
});

it('shows the videos of YouTube, and groups that have some', () => {
  const link = (url: string) => ({ title: '', url });
  const shown = [
    'https://youtu.be/abc123',
    'https://www.YouTube.com/shorts/abc123?x=1',
    'https://youtube.com/watch?v=abc123',
  ];
  // One has v behind another parameter, one an id of three characters, one another host.
  const hidden = ['https://youtube.com/watch?t=1&v=abc123', 'https://youtu.be/abc', 'https://videos.example/abc123'];
  const groups = getVideoGroups([
    { title: ' ', links: [...shown, ...hidden].map(link) },
    { title: 'Interviews', links: hidden.map(link) },
  ]);
  // The blank title becomes "Videos", and the group left without links is gone.
  expect(groups).toEqual([{ title: 'Videos', links: shown.map(link) }]);
});

// The first row shows that link_name names a service whatever the host is.
it.each([
  ['https://a.example/b?link_name=Youtube', 'Youtube'],
  ['https://www.instagram.com/b', 'Instagram'],
  ['https://en.wikipedia.org/b', 'Wikipedia'],
  ['https://a.example/b', undefined],
  [undefined, undefined],
])('names the service behind %s', (link, name) => {
  expect(getLinkName(link)).toBe(name);
});
