/*
 * Shows content through a mask, in a box whose size is given or taken from the mask element. To
 * measure, `MaskedWrapperWithRerender` lays out a hidden copy of that element and passes the size
 * from `onLayout` to `MaskedWrapper`. Once the measurement belongs to the current element, the
 * copy is no longer rendered.
 */
import { useState } from 'react';
import type { ReactElement, ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { DimensionValue, StyleProp, ViewProps, ViewStyle } from 'react-native';

import { MaskedView, type MaskedViewProps } from '@/platform/MaskedView';

type MaskedWrapperProps = MaskedViewProps & {
  /**
   * With `MaskedWrapperWithRerender` this counts only until the first measurement; `MaskedWrapper`
   * alone keeps to it.
   */
  heightBeforeLayout: DimensionValue;
  widthBeforeLayout: DimensionValue;
  /** Properties of the outer view. */
  container?: ViewProps;
};

/** Content of a fixed size, seen through the shape of another element. */
export function MaskedWrapper({
  heightBeforeLayout: height,
  widthBeforeLayout: width,
  container,
  style,
  measuring,
  ...props
}: MaskedWrapperProps & { measuring?: ReactNode }) {
  // Minimum and maximum are pinned to the same value, so flex layout can neither stretch nor
  // shrink the box. On the container `size` comes last and wins; on the masked view `style` comes
  // after it and may override it.
  const size: ViewStyle = { height, minHeight: height, maxHeight: height, width, minWidth: width, maxWidth: width };
  return (
    <View {...container} style={[styles.container, container?.style, size]}>
      {measuring}
      <MaskedView {...props} style={[styles.masked, size, style]} />
    </View>
  );
}

/**
 * The element is kept beside its size to tell whether the measurement still holds. It is compared
 * by identity, so a parent that builds a new mask element is measured again even if it looks the
 * same.
 */
type Measured = { element: ReactElement; width: number; height: number };

/** A `MaskedWrapper` that takes the size of its mask element, measured anew whenever that changes. */
export function MaskedWrapperWithRerender({
  hiddenElementStyle,
  ...props
}: MaskedWrapperProps & { hiddenElementStyle?: StyleProp<ViewStyle> }) {
  const { maskElement, heightBeforeLayout, widthBeforeLayout } = props;
  // While a changed element is being measured the previous size stays in use, so the box doesn't
  // jump back to the sizes before layout.
  const [measured, setMeasured] = useState<Measured>();
  return (
    <MaskedWrapper
      {...props}
      heightBeforeLayout={measured?.height ?? heightBeforeLayout}
      widthBeforeLayout={measured?.width ?? widthBeforeLayout}
      measuring={
        measured?.element !== maskElement && (
          <View
            aria-hidden
            style={[styles.hidden, hiddenElementStyle]}
            onLayout={({ nativeEvent: { layout } }) =>
              setMeasured({ element: maskElement, width: layout.width, height: layout.height })
            }
          >
            {maskElement}
          </View>
        )
      }
    />
  );
}

/**
 * `hidden` is absolute so that the copy takes no room beside the masked view, and uses opacity
 * because an element with `display: 'none'` would have no size to measure.
 */
const styles = StyleSheet.create({
  container: { position: 'relative', width: '100%', height: '100%' },
  masked: { position: 'absolute', width: '100%', height: '100%', flex: 1 },
  hidden: { position: 'absolute', opacity: 0 },
});
