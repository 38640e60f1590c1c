import { StyleSheet, View } from 'react-native';
import type { ViewProps } from 'react-native';

import { testBox } from '@/theme/testID';

import { LoadingDots } from './LoadingDots';

/** Says that a section or a page waits for its data. */
export function ProcessingDots({ accent, style, ...props }: ViewProps & { accent?: string }) {
  return (
    <View {...testBox('processing_dots')} renderToHardwareTextureAndroid {...props} style={[styles.box, style]}>
      <LoadingDots accent={accent} />
    </View>
  );
}

const styles = StyleSheet.create({ box: { width: 38 } });
