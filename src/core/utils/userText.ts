type TextLink = { text: string; url: string };

const LINK_NOTICE = '"Sorry we don\'t allow external links or text styling here"';
const MAX_EMOJIS = 10;

// A run is tried from its beginning only: texts may be long.
const ADDRESS_END = /(?<![.,;:!?'")\]}])[.,;:!?'")\]}]+$/;
const WEB_ADDRESS = /\b(?:https?:\/\/|www\.)[^\s<>"]+/gi;

/**
 * A bare "name.com" counts only once something follows it: while somebody types "ok.come on" it isn't one yet. Endings
 * that are words, as in "What a fight.live from Vegas", need a "/". No scheme is as long as a text can be.
 */
const ANY_LINK =
  /\b(?:[a-z][a-z\d+.-]{0,30}:\/\/|www\.)[^\s<>"]+|(?<![\w@.-])(?:[a-z\d-]+\.)+(?:com|net|org|io|tv|gg|ru|xyz|info|biz|live|shop)(?:\/[^\s<>"]*|(?<!\.(?:net|info|live|shop))(?=[\s,;!?)]))/gi;

/** Puts the notice in the place of every link; without one the text stays as it is. */
export const replaceUrl = (text: string, notice?: string): string =>
  notice === undefined ? text : text.replace(ANY_LINK, () => notice);

/** The web addresses in a text, in their order. */
export const getUrls = (text: string): TextLink[] =>
  [...text.matchAll(WEB_ADDRESS)].flatMap(([found]) => {
    const link = found.replace(ADDRESS_END, '');
    const url = /^www\./i.test(link) ? `https://${link}` : link;
    return /^https?:\/\/[^\s/?#]/i.test(url) ? [{ text: link, url }] : [];
  });

/** Marks upon marks would reach into the lines around. Only some scripts, as the Burmese one, need more than three. */
const TOWER = /(\p{Script=Inherited}{3}|\p{M}{5})\p{M}+/gu;

export const withoutTowers = (text: string): string => text.replace(TOWER, '$1');

/** One kind of line break, at most one empty line between two others, and nothing that reaches out of its own. */
export const splitWrap = (text: string): string =>
  withoutTowers(text)
    .replace(/\r\n?|\u2028|\u2029/g, '\n')
    .replace(/\n(?:[ \t]*\n){2,}/g, '\n\n');

/** With what stands behind it: that would make another one of a sign before it. */
export const EMOJI =
  /(?:\p{RI}{2}|(?:\p{Emoji_Presentation}|\p{Extended_Pictographic}\uFE0F)\p{Emoji_Modifier}?(?:\u200D\p{Extended_Pictographic}\uFE0F?\p{Emoji_Modifier}?)*)\uFE0F*/gu;

/** Keeps the first ten emojis. */
export function limitEmojis(text: string): string {
  let count = 0;
  return text.replace(EMOJI, (emoji) => (++count > MAX_EMOJIS ? '' : emoji));
}

/**
 * Cleans what the user types, at every keystroke. It goes on until nothing changes:
 * what one step takes out may join what stood around it.
 */
export function validationText(text: string): string {
  const cleaned = limitEmojis(splitWrap(replaceUrl(text, LINK_NOTICE)));
  return cleaned === text ? text : validationText(cleaned);
}
