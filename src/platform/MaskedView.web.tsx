/*
 * Masks the children with the SVG found in `maskElement`, measured in place and set as a CSS mask
 * on their layer.
 */
import { useLayoutEffect, useRef } from 'react';
import type { ComponentRef } from 'react';
import { StyleSheet, View } from 'react-native';

import type { MaskedViewProps } from './MaskedView';

export type { MaskedViewProps } from './MaskedView';

/** Browsers mask with a picture, so the mask's drawing is laid out unseen and handed over as one. */
export function MaskedView({ maskElement, children, ...props }: MaskedViewProps) {
  const mask = useRef<ComponentRef<typeof View>>(null);
  const content = useRef<ComponentRef<typeof View>>(null);

  // Runs after every render, as the mask or its place may have changed. Without an SVG the style
  // is left alone.
  useLayoutEffect(() => {
    const layer = mask.current as unknown as HTMLElement | null;
    const shown = content.current as unknown as HTMLElement | null;
    const drawing = layer?.querySelector('svg');
    if (!layer || !shown || !drawing) return;
    const frame = layer.getBoundingClientRect();
    const box = drawing.getBoundingClientRect();
    const copy = drawing.cloneNode(true) as SVGElement;
    // As a picture the copy has no parent to size it, so it gets the measured pixels.
    copy.setAttribute('width', String(box.width));
    copy.setAttribute('height', String(box.height));
    const picture = encodeURIComponent(new XMLSerializer().serializeToString(copy));
    // The offset is relative to the layer: a drawing at 30 in a layer at 10 starts at 20px.
    shown.style.mask = `url("data:image/svg+xml,${picture}") ${box.x - frame.x}px ${box.y - frame.y}px / ${box.width}px ${box.height}px no-repeat`;
  });

  return (
    <View {...props}>
      <View ref={mask} aria-hidden style={[StyleSheet.absoluteFill, styles.mask]}>
        {maskElement}
      </View>
      <View ref={content} style={StyleSheet.absoluteFill}>
        {children}
      </View>
    </View>
  );
}

/**
 * Transparent rather than without display, so it can still be measured.
 */
const styles = StyleSheet.create({ mask: { opacity: 0, pointerEvents: 'none' } });
