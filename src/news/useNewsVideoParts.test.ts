/*
 * Checks how the two video fields of a post become an ordered list of videos, and which Vimeo
 * links can be turned into an address of the player. Both are tables of plain input and output,
 * with no hook rendered.
 */
import { collectVideoUrls, toVideoParts } from './useNewsVideoParts';
import { getVimeoPlayerUrl } from './video/vimeo';

const youtube = 'https://youtu.be/abc?t=90';
const file = 'https://video.example/round.mp4';

/** The fields of a post, whether several links are allowed, and the videos in order. */
test.each<[string | null, string | null, boolean, string[]]>([
  [youtube, JSON.stringify([file, ' ', 7]), true, [`youtube ${youtube}`, `file ${file}`]],
  [youtube, file, true, [`youtube ${youtube}`, `file ${file}`]],
  [youtube, 'round.mp4', true, [`youtube ${youtube}`]],
  [' ', 'round.mp4', true, ['file round.mp4']],
  ['', '12345', true, ['vimeo 12345']],
  ['', '12345?h=1', true, ['vimeo 12345?h=1']],
  ['', '12345abc', true, ['file 12345abc']],
  ['Vimeo://12345', '[not a list', true, ['vimeo Vimeo://12345']],
  [null, null, true, []],
  [youtube, file, false, [`youtube ${youtube}`]],
  ['', JSON.stringify([file]), false, [`file ${JSON.stringify([file])}`]],
])('%j and %j', (video_url, video_file, allowsLists, expected) => {
  // With a first link, `round.mp4` is dropped, as a further one must start with http or https;
  // alone, it is taken as it stands. Where lists aren't allowed, a JSON list is treated as one
  // link and so counts as a file.
  const videos = toVideoParts(collectVideoUrls(video_url, video_file, allowsLists));
  expect(videos.map(({ kind, url }) => `${kind} ${url}`)).toEqual(expected);
});

test.each([
  ['76979871', '/video/76979871'],
  ['76979871?h=8272103f6e', '/video/76979871?h=8272103f6e'],
  ['vimeo://76979871', '/video/76979871'],
  ['https://vimeo.com/76979871?h=1', '/video/76979871?h=1'],
  ['https://player.vimeo.com/video/76979871?h=1#t=5', '/video/76979871?h=1'],
  ['https://vimeo.com/channels/staffpicks/76979871', undefined],
  ['https://vimeo.com/76979871/more', undefined],
  ['https://elsewhere.example/?player.vimeo.com/video/76979871', undefined],
  ['https://player.vimeo.com.elsewhere.example/video/76979871', undefined],
  ['https://vimeo.com@elsewhere.example/76979871', undefined],
  ['javascript:alert(1)//vimeo.com/76979871', undefined],
])('%s is shown by the player at %s', (link, path) => {
  // Cuts off all before `/video/`, so that only the path and its query are compared; a refused
  // link stays undefined.
  expect(getVimeoPlayerUrl(link)?.replace(/^.*(?=\/video\/)/, '')).toBe(path);
});
