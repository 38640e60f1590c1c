import { StyleSheet, View } from 'react-native';

import { useTheme } from '@/theme/context';
import { testBox } from '@/theme/testID';

import { ProcessingDots } from './ProcessingDots';

/** Dims what lies under it, takes its touches and shows the dots. */
export function Processing() {
  const { primary, processing } = useTheme().theme;
  return (
    <View {...testBox('processing')} style={styles.layer}>
      <View style={styles.content}>
        <View style={[styles.backdrop, { backgroundColor: processing.background }]} />
        {/* The backdrop is light in every theme. */}
        <ProcessingDots accent={primary} />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', backgroundColor: '#0000' },
  content: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
  backdrop: { position: 'absolute', top: 0, left: 0, width: '100%', height: '100%', opacity: 0.6 },
});
