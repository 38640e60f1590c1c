import { cutText } from './cutText';
import { withoutTowers } from './userText';

/** What breaks the line or leaves a gap that nobody sees an end of: on a phone many blanks push all after them out of sight. */
const GAP = /[\s\p{Cc}\u115F\u1160\u2800\u3164\uFFA0]{2,}|[\p{Cc}\u115F\u1160\u2028\u2029\u2800\u3164\uFFA0]/gu;
/** They draw nothing, or turn the words around them; honest names have them, too. */
const UNSEEN = /[\u00AD\u061C\u200B\u200E\u200F\u202A-\u202E\u2060-\u206F\uFEFF]+/gu;
/** Without one of these nobody sees a name. */
const SEEN = /[\p{L}\p{N}\p{P}\p{S}]/u;
const LONGEST = 100;

/** Somebody's name, or a title that a fan gave: it can't play tricks on the text around it. */
export function oneLine(text: string): string {
  const line = withoutTowers(text.replace(GAP, ' ').replace(UNSEEN, '')).trim();
  return SEEN.test(line) ? cutText(line, LONGEST) : '';
}
