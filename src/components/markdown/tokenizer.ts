import type { Token, TokenizerExtensionFunction } from 'marked';

import { createMarkdownLexer } from '@/core/utils/createMarkdownLexer';
import { isYoutubeFrame } from '@/services/content/youtube';

import { safeHref } from './safeHref';

/** The app's own tags. */
export const TokenizerIdentifier = { accordion: 'accordion', youtubeFrame: 'youtube-frame' } as const;

export type CustomToken = {
  type: 'custom';
  raw: string;
  identifier: string;
  tokens?: Token[];
  inline: true;
  args: Record<string, unknown>;
};

// A lazy title first ends at the nearest quote and bracket, so an empty one never reaches into later text.
const ACCORDION = /^<accordion title=["'](.*?)["']>([\s\S]*?)<\/accordion>/;

/** A collapsible section: `<accordion title="Fight card">text</accordion>`. */
const accordion: TokenizerExtensionFunction = (source) => {
  // The pattern alone would look through the whole text for every section that doesn't end.
  if (!source.startsWith('<accordion') || !source.includes('</accordion>')) return undefined;
  const [raw, title, body] = ACCORDION.exec(source) ?? [];
  if (!raw || !title || !body) return undefined;
  const token: CustomToken = {
    type: 'custom',
    raw,
    identifier: TokenizerIdentifier.accordion,
    tokens: lexMarkdown(body.trim()),
    inline: true,
    args: { title },
  };
  return token;
};

/** Below a line of text a section would otherwise belong to that, as far as its first empty line. */
const findAccordion = (source: string): number | undefined =>
  source.includes('</accordion>') ? /\n<accordion title=["'].*?["']>(?!<\/accordion>)/.exec(source)?.index : undefined;

/** A link to a video, written as a markdown link, becomes the video. */
const videoLink: TokenizerExtensionFunction = function (source) {
  if (!source.startsWith('[')) return undefined;
  const link = this.lexer.options.tokenizer?.link(source);
  const href = link?.type === 'link' ? safeHref(link.href) : undefined;
  if (!link || !isYoutubeFrame(href)) return undefined;
  const token: CustomToken = {
    type: 'custom',
    raw: link.raw,
    identifier: TokenizerIdentifier.youtubeFrame,
    inline: true,
    args: { ...link, href },
  };
  return token;
};

/** Tried, in this order, wherever a block or an inline element may begin. */
export const Extensions = { block: [accordion, videoLink], inline: [accordion, videoLink] };

const levels = ['block', 'inline'] as const;
export const lexMarkdown = createMarkdownLexer({
  gfm: true,
  extensions: levels.flatMap((level) =>
    // The lexer tries the last one first.
    Extensions[level].toReversed().map((tokenizer) => ({
      name: 'custom',
      level,
      tokenizer,
      ...(level === 'block' && tokenizer === accordion && { start: findAccordion }),
    })),
  ),
});
