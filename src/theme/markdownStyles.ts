/*
 * Builds the style table of the markdown view from one text colour and the language.
 * `createMarkdownStyles` works without React; `useMarkdownStyles` adds the current language and
 * keeps the table between renders.
 */
import { useAtomValue } from 'jotai';
import { useMemo } from 'react';
import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

import { languageAtom, type Language } from '@/core/shared/language';

import { opacify } from './colour';
import { localeTextStyle } from './texts/presets';

/** The styles of the markdown view's elements. */
export type MarkdownStyles = {
  /**
   * Each key may be left out, which lets the theme context start with an empty table.
   */
  text?: TextStyle;
  paragraph?: ViewStyle;
  strong?: TextStyle;
  em?: TextStyle;
  strikethrough?: TextStyle;
  link?: TextStyle;
  h1?: TextStyle;
  h2?: TextStyle;
  h3?: TextStyle;
  h4?: TextStyle;
  h5?: TextStyle;
  h6?: TextStyle;
  codespan?: TextStyle;
  code?: ViewStyle;
  blockquote?: ViewStyle;
  list?: ViewStyle;
  li?: TextStyle;
  hr?: ViewStyle;
  image?: ImageStyle;
  table?: ViewStyle;
  tableRow?: ViewStyle;
  tableCell?: ViewStyle;
};

export function createMarkdownStyles(color: string, language: Language): MarkdownStyles {
  // `text` and `li` share this object, so list items keep the size of the text around them.
  const text: TextStyle = { color, fontSize: 15, lineHeight: 22 };
  // The preset for the language comes first, so the colour and line height given here win over its
  // own. A size of 26 gets a line height of 31, rounded from 31.2.
  const heading = (fontSize: number): TextStyle => ({
    ...localeTextStyle({ fontSize, fontWeight: '700' }, 'display', language),
    color,
    lineHeight: Math.round(fontSize * 1.2),
  });
  // Lines and shades are the text colour made translucent, so they go with light and dark themes
  // alike: '#FFFFFF' gives 'rgba(255, 255, 255, 0.2)'.
  const line = opacify(color, 0.2);
  const shade = opacify(color, 0.08);
  return {
    text,
    paragraph: { paddingVertical: 6 },
    // Runs inside a text take its size.
    strong: { color, fontWeight: '700' },
    em: { color, fontStyle: 'italic' },
    strikethrough: { color, textDecorationLine: 'line-through' },
    link: { color, textDecorationLine: 'underline' },
    h1: heading(26),
    h2: heading(22),
    h3: heading(20),
    h4: heading(18),
    h5: heading(17),
    h6: heading(16),
    codespan: { color, fontFamily: 'monospace', backgroundColor: shade },
    code: { padding: 12, borderRadius: 8, backgroundColor: shade },
    blockquote: { marginVertical: 6, paddingLeft: 12, borderLeftWidth: 3, borderLeftColor: line },
    list: { paddingVertical: 6 },
    li: text,
    hr: { marginVertical: 12, height: 1, backgroundColor: line },
    image: { borderRadius: 8 },
    table: { marginVertical: 8, borderWidth: 1, borderColor: line, borderRadius: 8, overflow: 'hidden' },
    tableRow: { flexDirection: 'row', borderBottomWidth: 1, borderBottomColor: line },
    tableCell: { flex: 1, padding: 8 },
  };
}

export function useMarkdownStyles(color: string): MarkdownStyles {
  const language = useAtomValue(languageAtom);
  // The same object is returned until the colour or language changes, so memoized values that
  // depend on it stay valid.
  return useMemo(() => createMarkdownStyles(color, language), [color, language]);
}
