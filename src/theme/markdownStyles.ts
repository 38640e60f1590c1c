import { useMemo } from 'react';
import type { ImageStyle, TextStyle, ViewStyle } from 'react-native';

import { opacify } from './colour';

/** The styles of the markdown view's elements. */
export type MarkdownStyles = {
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

export function createMarkdownStyles(color: string): MarkdownStyles {
  const text: TextStyle = { color, fontSize: 15, lineHeight: 22 };
  const heading = (fontSize: number): TextStyle => ({
    color,
    fontSize,
    lineHeight: Math.round(fontSize * 1.3),
    fontWeight: '700',
  });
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
    h1: heading(24),
    h2: heading(20),
    h3: heading(18),
    h4: heading(16),
    h5: heading(15),
    h6: heading(14),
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

export const useMarkdownStyles = (color: string): MarkdownStyles => useMemo(() => createMarkdownStyles(color), [color]);
