import { Marked, Tokenizer, type MarkedExtension, type Token, type Tokens } from 'marked';
import { listsToMarkdown } from './listsToMarkdown';

/** Deeper than anybody writes. Views that lie in each other by the hundred end the app on a phone. */
const MOST_LEVELS = 30;
/** Quotes and lists that begin inside each other in one line: the lexer looks at the rest of it once for each. */
const DEEP_LINE = new RegExp(`^(?:[ \\t]*(?:>|(?:[-+*]|\\d{1,9}[.)])(?=[ \\t]))){${MOST_LEVELS}}`, 'm');
/** For a mark that ends nowhere it looks through the whole paragraph; after so many of them a mark is a sign. */
const MOST_LOOSE_MARKS = 100;

const childrenOf = ({ tokens = [], items = [], header = [], rows = [] }: Tokens.Generic): Token[] =>
  [tokens, items, header, ...rows].flat();

const isShallow = (tokens: readonly Token[], levels = MOST_LEVELS): boolean =>
  !tokens.length || (levels > 0 && tokens.every((token) => isShallow(childrenOf(token), levels - 1)));

/** A text without any styling, as tokens. */
export const toPlainTokens = (text: string): Token[] => [
  { type: 'paragraph', raw: text, text, tokens: [{ type: 'escape', raw: text, text }] },
];

/** Gives the tokens of a markdown text; one that can't be read, or not be drawn, is a plain paragraph. */
export function createMarkdownLexer(extension: MarkedExtension = {}): (text: string) => Token[] {
  let looseMarks = 0;
  const marked = new Marked(extension, {
    tokenizer: {
      emStrong(source, masked, before) {
        if (!/^[*_]/.test(source) || looseMarks > MOST_LOOSE_MARKS) return undefined;
        const token = Tokenizer.prototype.emStrong.call(this, source, masked, before);
        if (!token) looseMarks += 1;
        return token;
      },
    },
  });
  return (text) => {
    looseMarks = 0;
    try {
      const tokens = DEEP_LINE.test(text) ? [] : marked.lexer(listsToMarkdown(text));
      if (tokens.length && isShallow(tokens)) return tokens;
    } catch {
      // Too much for the lexer, in a way that nobody has thought of.
    }
    return toPlainTokens(text);
  };
}
