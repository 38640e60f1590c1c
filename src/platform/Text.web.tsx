import { useEffect, useLayoutEffect, useRef } from 'react';
import type { ComponentType, KeyboardEvent, Ref } from 'react';
import { StyleSheet, Text as BaseText } from 'react-native';
import { forgetText, measureText } from './inner/textMeasure.web';
import type { TextElement, TextLine, TextProps } from './Text';

export type { TextElement, TextLayout, TextLine, TextProps } from './Text';

const LONG_PRESS = 500;
const PlainText = BaseText as ComponentType<TextProps>;

/**
 * The text element with what browsers lack: laid-out lines, shrinking to fit, long presses, links by keyboard. It begins
 * where the layout does; a browser would move each Arabic text to the other side.
 */
export function Text(props: TextProps) {
  const { adjustsFontSizeToFit, onTextLayout, onLongPress, onPress } = props;
  const Element = adjustsFontSizeToFit || onTextLayout || onLongPress ? MeasuredText : PlainText;
  return (
    <Element {...props} style={[styles.text, props.style]} {...(onPress && { onKeyDown: pressByEnter(onPress) })} />
  );
}

const pressByEnter = (onPress: NonNullable<TextProps['onPress']>) => (event: KeyboardEvent) => {
  if (event.key === 'Enter' && event.target === event.currentTarget) onPress(event as never);
};

function MeasuredText({ ref, adjustsFontSizeToFit, minimumFontScale, onTextLayout, onLongPress, ...props }: TextProps) {
  const host = useRef<HTMLElement>(null);
  const latest = useRef<() => void>(undefined);
  const reported = useRef('');

  useLayoutEffect(() => {
    const report = (lines: TextLine[]) => {
      const key = lines.map((line) => `${Math.round(line.width)}:${Math.round(line.y)}`).join();
      if (key === reported.current) return;
      reported.current = key;
      onTextLayout?.({ nativeEvent: { lines } });
    };
    latest.current = () => {
      if (!host.current || !(adjustsFontSizeToFit || onTextLayout)) return;
      measureText({
        node: host.current,
        numberOfLines: props.numberOfLines,
        fit: adjustsFontSizeToFit
          ? { fontSize: StyleSheet.flatten(props.style)?.fontSize ?? 14, minimumScale: minimumFontScale ?? 0 }
          : undefined,
        onLines: onTextLayout && report,
      });
    };
    latest.current();
  });

  useEffect(() => {
    const node = host.current;
    if (!node) return undefined;
    const observer = new ResizeObserver(() => latest.current?.());
    observer.observe(node);
    // A shrunk text doesn't grow by itself when there is room again.
    if (node.parentElement) observer.observe(node.parentElement);
    return () => {
      observer.disconnect();
      forgetText(node);
    };
  }, []);

  const longPress = useRef(onLongPress);
  useEffect(() => {
    longPress.current = onLongPress;
  });
  const takesLongPress = Boolean(onLongPress);
  useEffect(
    () => (host.current && takesLongPress ? listenLongPress(host.current, longPress) : undefined),
    [takesLongPress],
  );

  return (
    <PlainText
      {...props}
      ref={(node) => {
        host.current = node as unknown as HTMLElement | null;
        return passRef(ref, node);
      }}
    />
  );
}

function passRef(ref: Ref<TextElement> | undefined, node: TextElement | null) {
  if (typeof ref === 'function') return ref(node);
  if (ref) ref.current = node;
  return undefined;
}

function listenLongPress(node: HTMLElement, handler: { current: TextProps['onLongPress'] }): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let held = false;
  const start = (event: PointerEvent) => {
    held = false;
    timer = setTimeout(() => {
      held = true;
      handler.current?.(event as never);
    }, LONG_PRESS);
  };
  const stop = () => clearTimeout(timer);
  const swallow = (event: MouseEvent) => {
    if (!held) return;
    held = false;
    event.preventDefault();
    event.stopPropagation();
  };
  const ends = ['pointerup', 'pointercancel', 'pointerleave'] as const;
  node.addEventListener('pointerdown', start);
  for (const end of ends) node.addEventListener(end, stop);
  node.addEventListener('click', swallow, true);
  return () => {
    stop();
    node.removeEventListener('pointerdown', start);
    for (const end of ends) node.removeEventListener(end, stop);
    node.removeEventListener('click', swallow, true);
  };
}

const styles = StyleSheet.create({ text: { textAlign: 'left' } });
