import type { Token, Tokens } from 'marked';

import { TokenizerIdentifier } from './tokenizer';

/** The link that a video was written as. */
export function linkOfVideo(token: Token | undefined): Tokens.Link | undefined {
  if (token?.type !== 'custom') return undefined;
  const { identifier, args } = token as Tokens.Generic;
  return identifier === TokenizerIdentifier.youtubeFrame ? (args as Tokens.Link) : undefined;
}

/** Whether nothing else stands in the token's line. */
export const hasOwnLine = (tokens: readonly Token[], index: number): boolean =>
  /(^|\n)\s*$/.test(tokens[index - 1]?.raw ?? '') && /^\s*(\n|$)/.test(tokens[index + 1]?.raw ?? '');

/** A sentence that begins with a video keeps the words of its link. */
export function wholeSentence(token: Token, before: Token | undefined): Token {
  const link = linkOfVideo(before);
  if (!link || token.type !== 'paragraph' || before?.raw.endsWith('\n')) return token;
  const gap = /^\s/.test(token.raw) ? ' ' : '';
  return { ...token, tokens: [link, { type: 'text', raw: gap, text: gap }, ...(token.tokens ?? [])] };
}
