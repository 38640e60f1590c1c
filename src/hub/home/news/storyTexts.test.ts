/*
 * Checks how post texts are cleaned and glued, including a missing text and a lone `<` that opens
 * no tag.
 */
import { glueOrphans, plainText } from './storyTexts';

test.each([
  ['<p>Two  words</p>\n<b>here</b> ', 'Two words here'],
  ['<p></p><br/>', ''],
  ['3 < 4', '3 < 4'],
  [undefined, ''],
])('the text of %j', (html, text) => expect(plainText(html)).toBe(text));

// 'Volume 22' keeps its plain space because only a single last character is glued; a space at the
// start has no word to hold on to.
test.each([
  ['Fight night 🥊', 'Fight night\u00a0🥊'],
  ['Gold  🏆 and 🥊 gloves', 'Gold\u00a0🏆 and\u00a0🥊 gloves'],
  ['Volume 2', 'Volume\u00a02'],
  ['Volume 22', 'Volume 22'],
  ['🥊 First', '🥊 First'],
  [' 7', ' 7'],
])('%j keeps its last signs together', (title, glued) => expect(glueOrphans(title)).toBe(glued));
