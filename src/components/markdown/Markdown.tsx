import { memo, useMemo } from 'react';
import { View } from 'react-native';
import type { ViewProps } from 'react-native';

import { useTheme } from '@/theme/context';
import { testID } from '@/theme/testID';

import { CustomRenderer } from './CustomRenderer';
import { lexMarkdown } from './tokenizer';

const renderer = new CustomRenderer();

type Props = Omit<ViewProps, 'children'> & { children?: string | null };

/** A markdown text with the theme's styles and the app's own tags. */
export const Markdown = memo(function Markdown({ children: text, ...props }: Props) {
  const { mdStyle } = useTheme();
  const tokens = useMemo(() => (text ? lexMarkdown(text) : []), [text]);
  const content = useMemo(() => renderer.render(tokens, mdStyle), [tokens, mdStyle]);
  if (!text) return null;
  return (
    <View {...testID('markdown')} {...props}>
      {content}
    </View>
  );
});
