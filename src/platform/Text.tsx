import { Text as NativeText } from 'react-native';
import type { ComponentRef, ComponentType, Ref } from 'react';
import type { TextProps as NativeTextProps } from 'react-native';

export type TextLine = { x: number; y: number; width: number; height: number };
export type TextLayout = { nativeEvent: { lines: readonly TextLine[] } };

export type TextElement = ComponentRef<typeof NativeText>;

export type TextProps = Omit<NativeTextProps, 'onTextLayout' | 'ref'> & {
  /** Reports the laid-out lines, at most `numberOfLines` of them. */
  onTextLayout?: (event: TextLayout) => void;
  ref?: Ref<TextElement>;
};

export const Text: ComponentType<TextProps> = NativeText;
