import { useLayoutEffect, useRef } from 'react';
import type { ComponentRef } from 'react';
import { View } from 'react-native';
import type { InertProps } from './Inert';

export type { InertProps } from './Inert';

export function Inert({ inert, ...props }: InertProps) {
  const view = useRef<ComponentRef<typeof View>>(null);
  useLayoutEffect(() => {
    (view.current as unknown as HTMLElement).inert = inert;
  }, [inert]);
  return <View {...props} ref={view} />;
}
