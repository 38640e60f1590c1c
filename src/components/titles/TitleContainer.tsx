import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import type { ViewProps } from 'react-native';

import { safeAreaState } from '@/core/shared/layout';
import { useTheme } from '@/theme/context';

/** A title bar's height below the top inset. */
const TITLE_HEIGHT = 80;

export type TitleContainerProps = ViewProps & { backgroundColor?: string };

/** The bare bar, which reaches up under the status bar. */
export function TitleContainer({ backgroundColor, style, ...props }: TitleContainerProps) {
  const { top } = useAtomValue(safeAreaState);
  const { background2 } = useTheme().theme;
  return (
    <View
      {...props}
      style={[
        styles.bar,
        { height: TITLE_HEIGHT + top, paddingTop: top, backgroundColor: backgroundColor ?? background2 },
        style,
      ]}
    />
  );
}

const styles = StyleSheet.create({
  bar: { width: '100%', flexDirection: 'row', alignItems: 'center', justifyContent: 'center' },
});
