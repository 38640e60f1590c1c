import type { Token, Tokens } from 'marked';
import { decodeHTMLStrict } from 'entities/decode';
import { createMarkdownLexer } from './createMarkdownLexer';
import { spaceOfTag } from './spaceOfTag';

const lex = createMarkdownLexer();
const UNSEEN = /<(script|style|textarea)\b.*?(<\/\1>|$)|<!--.*?(-->|$)/gis;
const TAG = /<[^>]*(>|$)/g;

const ofAll = (tokens: Token[] = []): string => tokens.map(ofToken).join('');
const ofRow = (cells: Tokens.TableCell[]): string => `${cells.map((cell) => `${ofAll(cell.tokens)} `).join('')}\n`;

function ofToken(token: Token): string {
  switch (token.type) {
    case 'heading':
    case 'paragraph':
      return `${ofAll(token.tokens)}\n\n`;
    case 'blockquote':
      return `${ofAll(token.tokens).trimEnd()}\n\n`;
    case 'code':
      return `${token.text}\n\n`;
    case 'list':
      return `${(token as Tokens.List).items.map((item) => `${ofAll(item.tokens).trimEnd()}\n`).join('')}\n`;
    case 'table': {
      const { header, rows } = token as Tokens.Table;
      return `${[header, ...rows].map(ofRow).join('')}\n`;
    }
    case 'hr':
    case 'br':
      return '\n';
    case 'html': {
      if (!token.block) return spaceOfTag(token.text);
      // The tags go; what stands between them is content, and so is one that never ends.
      const content = token.text
        .replace(UNSEEN, '')
        .replace(TAG, (tag: string, end: string) => (end ? spaceOfTag(tag) : tag))
        // Four spaces would begin a code.
        .replace(/^[ \t]+/gm, '');
      return `${content === token.text ? content : markdownToText(content)}\n\n`;
    }
    case 'text':
      // Inside a list item this is a block of its own.
      return token.tokens ? `${ofAll(token.tokens)}\n` : decodeHTMLStrict(token.text);
    case 'escape':
    case 'codespan':
      return token.text;
    case 'space':
    case 'def':
    case 'checkbox':
      return '';
    default:
      return 'tokens' in token ? ofAll(token.tokens) : '';
  }
}

/** What a reader sees of a markdown text, without its styling. */
export function markdownToText(markdown: string): string {
  return markdown ? ofAll(lex(markdown)).trim() : '';
}
