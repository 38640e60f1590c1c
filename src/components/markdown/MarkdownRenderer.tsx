/*
 * Turns lexed tokens into React Native nodes in two stages. Block tokens pass through one switch
 * that picks the view around them. Their text goes to a second stage, which flattens nested inline
 * tokens into pieces and gathers neighbouring runs into one text element, with pictures and the
 * app's own tags between or below. Quotes, list items and the inside of custom tags go back to the
 * entry method, so blocks can nest. A subclass supplies links and custom tags. Nothing is stored
 * between calls: the styles travel down as arguments, so a branch can change them for its own
 * subtree.
 */
import type { Token, Tokens } from 'marked';
import { Fragment } from 'react';
import type { ReactElement, ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import type { StyleProp, TextStyle } from 'react-native';

import { ImageAspectRatio } from '@/components/images/ImageAspectRatio';
import { decodeHTMLStrict } from 'entities/decode';
import { markdownToText } from '@/core/utils/markdownToText';
import { spaceOfTag } from '@/core/utils/spaceOfTag';
import { Text } from '@/platform/Text';
import type { MarkdownStyles } from '@/theme/markdownStyles';

import type { CustomToken } from './tokenizer';
import { hasOwnLine, linkOfVideo, wholeSentence } from './videoLinks';

type Style = StyleProp<TextStyle>;

/** A run inside a line of text, or a view that needs a line of its own, there or below the whole text. */
type Piece = { inline: boolean; below?: boolean; isPicture?: boolean; node: ReactNode };

/**
 * Looked up with `depth - 1`, so depth 1 gives `h1`; a depth outside the list falls back to `h6`.
 */
const HEADINGS = ['h1', 'h2', 'h3', 'h4', 'h5', 'h6'] as const;
const DOT = '•';
const COLUMN_WIDTH = 120;
const MAX_FITTING_COLUMNS = 3;

/** Draws lexed markdown with native elements. Keys are positions, so a section stays open when the theme changes. */
export abstract class MarkdownRenderer {
  /**
   * Called once for each inline piece of a link, so a link with a bold word in it calls this
   * several times with the same `href`. The `href` comes as the token holds it, with entities not
   * yet decoded.
   */
  abstract link(children: ReactNode, href: string, style: Style): ReactNode;
  abstract pictureLink(picture: ReactNode, href: string): ReactNode;
  /**
   * `children` are drawn already; for a tag without inner tokens, such as a video, they are an
   * empty array.
   */
  abstract custom(identifier: string, raw: string, children: ReactNode, args: Record<string, unknown>): ReactNode;

  /**
   * Each token is looked at together with the one before it, because a paragraph that follows a
   * video may have to take back the words of its link.
   */
  render(tokens: readonly Token[], styles: MarkdownStyles, text: Style = styles.text): ReactNode[] {
    return tokens.map((token, index) => (
      <Fragment key={index}>{this.block(wholeSentence(token, tokens[index - 1]), styles, text)}</Fragment>
    ));
  }

  private block(token: Token, styles: MarkdownStyles, text: Style): ReactNode {
    switch (token.type) {
      case 'paragraph':
        return <View style={styles.paragraph}>{this.lines(token.tokens, text, styles)}</View>;
      // With no inner tokens the token itself becomes the only run, so its text isn't lost.
      case 'text':
        return this.lines(token.tokens ?? [token], text, styles);
      case 'heading': {
        const { depth, tokens } = token as Tokens.Heading;
        return (
          <View style={styles.paragraph}>
            {this.lines(tokens, styles[HEADINGS[depth - 1] ?? 'h6'], styles, 'heading')}
          </View>
        );
      }
      case 'blockquote':
        return <View style={styles.blockquote}>{this.render(token.tokens ?? [], styles, text)}</View>;
      case 'code':
        return (
          <View style={styles.code}>
            <Text style={[styles.text, styles.codespan, plain.code]}>{token.text}</Text>
          </View>
        );
      case 'hr':
        return <View style={styles.hr} />;
      // The surrounding text style isn't handed on: items are drawn with `styles.li`.
      case 'list':
        return this.list(token as Tokens.List, styles);
      case 'table':
        return this.table(token as Tokens.Table, styles);
      case 'html': {
        // The tags go, their text stays.
        const content = markdownToText(token.raw);
        // Markup without any text gives nothing, not an empty paragraph that still takes up space.
        return content ? (
          <View style={styles.paragraph}>
            <Text style={text}>{content}</Text>
          </View>
        ) : null;
      }
      case 'custom':
        return this.own(token as CustomToken, styles);
      // These draw nothing; the box of a task comes from `item.task` in `list`.
      case 'space':
      case 'def':
      case 'checkbox':
        return null;
      // An inline token that stands among the blocks is drawn as a line of its own.
      default:
        return this.lines([token], text, styles);
    }
  }

  /**
   * The inner tokens start again from `styles.text`, even if the tag stands in a heading.
   */
  private own({ identifier, raw, tokens = [], args }: CustomToken, styles: MarkdownStyles): ReactNode {
    return <View style={styles.paragraph}>{this.custom(identifier, raw, this.render(tokens, styles), args)}</View>;
  }

  private list({ ordered, start, items }: Tokens.List, styles: MarkdownStyles): ReactElement {
    // A paragraph's own space would push the first line away from its mark.
    const inItem = { ...styles, paragraph: undefined };
    return (
      <View role="list" style={styles.list}>
        {items.map((item, index) => {
          // An ordered list with `start` 3 is marked 3., 4., 5.; a task shows its box in place of
          // the number or dot.
          const own = ordered ? `${Number(start || 1) + index}.` : DOT;
          const mark = item.task ? (item.checked ? '☑' : '☐') : own;
          return (
            <View key={index} role="listitem" style={plain.item}>
              <Text aria-hidden={mark === DOT} style={[styles.li, plain.mark]}>
                {mark}
              </Text>
              <View style={plain.itemBody}>{this.render(item.tokens, inItem, styles.li)}</View>
            </View>
          );
        })}
      </View>
    );
  }

  private table({ header, rows }: Tokens.Table, styles: MarkdownStyles): ReactElement {
    // Up to three columns share the width there is. Five columns get 5 * 120 = 600 and scroll
    // sideways.
    const isWide = header.length > MAX_FITTING_COLUMNS;
    const table = (
      <View style={[styles.table, isWide && { width: header.length * COLUMN_WIDTH }]}>
        {[header, ...rows].map((cells, row) => (
          <View key={row} style={[styles.tableRow, row === rows.length && plain.lastRow]}>
            {cells.map((cell, column) => (
              <View key={column} style={styles.tableCell}>
                {this.lines(
                  cell.tokens,
                  [styles.text, cell.header && styles.strong, { textAlign: cell.align ?? undefined }],
                  styles,
                )}
              </View>
            ))}
          </View>
        ))}
      </View>
    );
    return isWide ? <ScrollView horizontal>{table}</ScrollView> : table;
  }

  /** Puts runs of text that follow each other into one paragraph, between the views that break it. */
  private lines(
    tokens: readonly Token[] | undefined,
    style: Style,
    styles: MarkdownStyles,
    role?: 'heading',
  ): ReactNode[] {
    const lines: ReactNode[] = [];
    const below: ReactNode[] = [];
    let run: ReactNode[] = [];
    // Ends the current paragraph. An empty run adds nothing, so two views in a row have no blank
    // text between them.
    const close = () => {
      if (run.length > 0) {
        lines.push(
          <Text key={lines.length} role={role} style={style}>
            {run}
          </Text>,
        );
      }
      // A new array, since the text element just pushed still holds the old one.
      run = [];
    };
    // A link is a text component with a size of its own, so it is told that of the text around it.
    const link = StyleSheet.flatten([style, styles.link]) ?? undefined;
    // No style is passed for the runs: the text element around them carries it, and plain strings
    // inherit it.
    this.inline(tokens, undefined, { ...styles, link }).forEach((piece, index) => {
      const { node } = piece;
      if (piece.below) {
        below.push(<Fragment key={`below${index}`}>{node}</Fragment>);
        return;
      }
      if (piece.inline) {
        run.push(typeof node === 'string' ? node : <Fragment key={index}>{node}</Fragment>);
        return;
      }
      // The text before a view must be pushed first to keep the order: words, picture, words
      // become three entries.
      close();
      lines.push(<Fragment key={lines.length}>{node}</Fragment>);
    });
    // No view follows the last run, so it is closed here.
    close();
    return [...lines, ...below];
  }

  /**
   * A token has its own line only if that holds at each level above it too: a video in bold words
   * within a sentence doesn't.
   */
  private inline(tokens: readonly Token[] = [], style: Style, styles: MarkdownStyles, isOwnLine = true): Piece[] {
    return tokens.flatMap((token, index) => this.run(token, style, styles, isOwnLine && hasOwnLine(tokens, index)));
  }

  private run(token: Token, style: Style, styles: MarkdownStyles, isOwnLine: boolean): Piece[] {
    // Empty content gives no piece, and content without a style stays a bare string.
    const text = (content: string, extra?: Style): Piece[] =>
      content ? [{ inline: true, node: style || extra ? <Text style={[style, extra]}>{content}</Text> : content }] : [];

    switch (token.type) {
      case 'strong':
      case 'em':
        return this.inline(token.tokens, [style, styles[token.type]], styles, isOwnLine);
      case 'del':
        return this.inline(token.tokens, [style, styles.strikethrough], styles, isOwnLine);
      case 'codespan':
        return text(token.text, styles.codespan);
      case 'br':
        return text('\n');
      case 'html':
        return text(spaceOfTag(token.raw));
      // Not decoded, unlike ordinary text: `\&amp;` is an escaped `&` followed by `amp;` and must
      // show as `&amp;`.
      case 'escape':
        return text(token.text);
      case 'link':
        // Words and pictures in one link become separate pieces with the same address; a picture
        // still breaks the line.
        return this.inline(token.tokens, style, styles).map(({ inline, isPicture, node }) => {
          if (isPicture) return { inline, node: this.pictureLink(node, token.href) };
          return { inline, node: inline ? this.link(node, token.href, [style, styles.link]) : node };
        });
      case 'image':
        return [
          {
            inline: false,
            isPicture: true,
            node: (
              <ImageAspectRatio
                source={decodeHTMLStrict(token.href)}
                accessibilityLabel={token.text}
                style={[plain.image, styles.image]}
              />
            ),
          },
        ];
      case 'custom': {
        const view = { inline: false, node: this.own(token as CustomToken, styles) };
        // In "See [Watch](video) now" the words stay together as "See Watch now" and the video
        // goes below the whole text. Alone in its line, the video replaces its link. A section has
        // no such link and stays where it was written.
        const link = isOwnLine ? undefined : linkOfVideo(token);
        return link ? [...this.run(link, style, styles, false), { ...view, below: true }] : [view];
      }
      default:
        if ('tokens' in token && token.tokens) return this.inline(token.tokens, style, styles);
        // Strict decoding needs the closing semicolon, so `&copy=1` in a written address stays as
        // it is.
        return text('text' in token ? decodeHTMLStrict(token.text) : '');
    }
  }
}

/**
 * Layout that is the same in every theme. `code` is applied after the `codespan` style to remove
 * its background, while `image` comes before the theme's so that the theme can override it.
 */
const plain = StyleSheet.create({
  code: { fontSize: 14, backgroundColor: 'transparent' },
  item: { flexDirection: 'row' },
  mark: { minWidth: 20, paddingRight: 6 },
  itemBody: { flex: 1, rowGap: 6 },
  lastRow: { borderBottomWidth: 0 },
  image: { width: '100%' },
});
