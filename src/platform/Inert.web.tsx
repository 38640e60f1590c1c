/*
 * Puts the browser's own `inert` on the view's element and, if asked, gives the focus back when it
 * is lifted.
 */
import { useLayoutEffect, useRef } from 'react';
import type { ComponentRef } from 'react';
import { View } from 'react-native';
import type { InertProps } from './Inert';

export type { InertProps } from './Inert';

export function Inert({ inert, isCovered = false, returnsFocus = false, ...props }: InertProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    const node = view.current as unknown as HTMLElement;
    // Read before `inert` is set, because the browser then takes the focus away.
    const focused = inert && returnsFocus ? (document.activeElement as HTMLElement | null) : null;
    node.inert = inert;
    return () => {
      node.inert = false;
      // Comes after lifting `inert`, and only if nothing else has taken the focus meanwhile.
      if (document.activeElement === document.body) focused?.focus({ preventScroll: true });
    };
  }, [inert, returnsFocus]);
  useLayoutEffect(() => {
    // Unlike one without a display, it keeps its layout and where it was scrolled to.
    (view.current as unknown as HTMLElement).style.contentVisibility = isCovered ? 'hidden' : '';
  }, [isCovered]);
  return <View {...props} ref={view} />;
}
