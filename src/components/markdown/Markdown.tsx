import { memo, useMemo } from 'react';
import { View } from 'react-native';
import type { ViewProps } from 'react-native';

import { toPlainTokens } from '@/core/utils/createMarkdownLexer';
import { useTheme } from '@/theme/context';
import { testBox } from '@/theme/testID';

import { CustomRenderer } from './CustomRenderer';
import { lexMarkdown } from './tokenizer';

const renderer = new CustomRenderer();

type Props = Omit<ViewProps, 'children'> & {
  children?: string | null;
  /** Shown as it is written: nobody but the service may style a text. */
  isPlain?: boolean;
};

/** A markdown text with the theme's styles and the app's own tags. */
export const Markdown = memo(function Markdown({ children: text, isPlain = false, ...props }: Props) {
  const { mdStyle } = useTheme();
  const tokens = useMemo(() => (isPlain ? toPlainTokens : lexMarkdown)(text ?? ''), [text, isPlain]);
  const content = useMemo(() => renderer.render(tokens, mdStyle), [tokens, mdStyle]);
  if (!text) return null;
  return (
    <View {...testBox('markdown')} {...props}>
      {content}
    </View>
  );
});
