import { useLayoutEffect, useRef } from 'react';
import type { ComponentRef } from 'react';
import { View } from 'react-native';
import type { InertProps } from './Inert';

export type { InertProps } from './Inert';

export function Inert({ inert, isCovered = false, ...props }: InertProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    (view.current as unknown as HTMLElement).inert = inert;
  }, [inert]);
  useLayoutEffect(() => {
    // Unlike one without a display, it keeps its layout and where it was scrolled to.
    (view.current as unknown as HTMLElement).style.contentVisibility = isCovered ? 'hidden' : '';
  }, [isCovered]);
  return <View {...props} ref={view} />;
}
