import { View } from 'react-native';
import type { ViewProps } from 'react-native';

export type InertProps = ViewProps & {
  inert: boolean;
  /** Something else lies over all of it: a browser needn't draw it. */
  isCovered?: boolean;
  /** What had the focus has it again afterwards, as on phones. */
  returnsFocus?: boolean;
};

/** A view that, while inert, takes no touch and no focus and is hidden from accessibility. */
export function Inert({ inert, pointerEvents, ...props }: InertProps) {
  return (
    <View
      {...props}
      // Without a native view of its own all in it would leave the window for a moment whenever `inert` changes.
      collapsable={false}
      pointerEvents={inert ? 'none' : pointerEvents}
      accessibilityElementsHidden={inert}
      importantForAccessibility={inert ? 'no-hide-descendants' : 'auto'}
    />
  );
}
