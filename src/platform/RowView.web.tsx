import { useLayoutEffect, useRef } from 'react';
import type { ComponentRef } from 'react';
import { View, type LayoutChangeEvent } from 'react-native';
import type { RowViewProps } from './RowView';

export type { RowViewProps } from './RowView';

type Size = { width: number; height: number };

const reports = new WeakMap<Element, (size: Size) => void>();

/** One for all rows, and what it is told needs no other layout: views of their own would cost one each. */
const sizes = new ResizeObserver((entries) => {
  for (const { target, borderBoxSize } of entries) {
    const [box] = borderBoxSize;
    // A row that isn't shown keeps its size.
    if (box?.inlineSize) reports.get(target)?.({ width: box.inlineSize, height: box.blockSize });
  }
});

export function RowView({ ref, onLayout, ...props }: RowViewProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    const row = view.current as unknown as Element;
    reports.set(row, (size) => onLayout?.({ nativeEvent: { layout: { x: 0, y: 0, ...size } } } as LayoutChangeEvent));
  }, [onLayout]);
  useLayoutEffect(() => {
    const row = view.current as unknown as Element;
    sizes.observe(row);
    return () => sizes.unobserve(row);
  }, []);
  return (
    <View
      {...props}
      ref={(node) => {
        view.current = node;
        if (typeof ref === 'function') return ref(node);
        if (ref) ref.current = node;
        return undefined;
      }}
    />
  );
}
