import NativeMaskedView from '@react-native-masked-view/masked-view';
import type { ComponentType, ReactElement } from 'react';
import type { ViewProps } from 'react-native';

export type MaskedViewProps = ViewProps & {
  /** The children show only where this is opaque. */
  maskElement: ReactElement;
};

export const MaskedView = NativeMaskedView as unknown as ComponentType<MaskedViewProps>;
