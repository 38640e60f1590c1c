import { cutText } from './cutText';

/** Signs that break the line, turn the words around them or draw nothing. */
const UNSEEN =
  /[\p{Cc}\u00AD\u061C\u115F\u1160\u200B\u200E\u200F\u2028-\u202E\u2060-\u206F\u2800\u3164\uFEFF\uFFA0]+/gu;
/** Marks upon marks would reach into the lines around. */
const TOWER = /(\p{M}{3})\p{M}+/gu;
const LONGEST = 100;

/** Somebody's name, or a title that a fan gave: it can't play tricks on the text around it. */
export const oneLine = (text: string): string =>
  cutText(text.replace(UNSEEN, ' ').replace(TOWER, '$1').trim(), LONGEST);
