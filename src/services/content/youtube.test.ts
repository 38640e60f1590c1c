/*
 * Runs each link through both YouTube readers, the one for the video's id and the one for its
 * start second.
 */
import { getParams } from '@/core/utils/queryString';
import { getYoutubeStart, getYoutubeVideoId } from './youtube';

// The time 1h2m3s is 3600 + 120 + 3 = 3723 seconds, and 'soon' has no digits, so it gives 0.
// Playlists, channels, other hosts and links marked frame=no have no id.
test.each([
  ['https://www.youtube.com/watch?v=abc&t=90', 'abc', 90],
  ['https://www.youtube.com/watch?v=abc&t=90s', 'abc', 90],
  ['https://youtu.be/xyz?t=1m30s', 'xyz', 90],
  ['https://youtu.be/xyz?t=1h2m3s', 'xyz', 3723],
  ['https://youtu.be/xyz?t=2h', 'xyz', 7200],
  ['https://youtu.be/xyz?t=soon', 'xyz', 0],
  ['https://youtu.be/xyz', 'xyz', 0],
  ['https://youtu.be/xyz?frame=no', null, 0],
  ['https://youtu.be/', null, 0],
  ['https://www.youtube.com/shorts/xyz?feature=share', 'xyz', 0],
  ['https://www.youtube.com/watch?v=abc&list=PL1', 'abc', 0],
  ['https://www.youtube.com/playlist?list=PL1', null, 0],
  ['https://www.youtube.com/embed/videoseries?list=PL1', null, 0],
  ['https://www.youtube.com/@corvane', null, 0],
  ['https://www.youtube.com/channel/UC1', null, 0],
  ['https://video.example/watch?v=abc', null, 0],
  ['youtu.be/xyz', null, 0],
])('%s is video %s from second %d', (link, id, start) => {
  expect(getYoutubeVideoId(link)).toBe(id);
  // The start is read from the parameters alone, so links without a video give a number too.
  expect(getYoutubeStart(getParams(link))).toBe(start);
});
