const NO_BREAK_SPACE = '\u00a0';
const SPACE_BEFORE_EMOJI = /(?<=\S)\s+(?=\p{Extended_Pictographic}|\u200d|\ufe0f)/gu;
const SPACE_BEFORE_LAST = /(?<=\S)\s+(?=\S$)/u;

/** A text without its tags, on one line. */
export const plainText = (text: string | null | undefined): string =>
  (text ?? '')
    .replace(/<[^<>]+>/g, ' ')
    .replace(/\s+/g, ' ')
    .trim();

/** Keeps emoji, and a single last character, on the line of the word before. */
export const glueOrphans = (text: string): string =>
  text.replace(SPACE_BEFORE_EMOJI, NO_BREAK_SPACE).replace(SPACE_BEFORE_LAST, NO_BREAK_SPACE);
