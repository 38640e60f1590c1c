/*
 * Lays a fading layer with the busy indicator over its parent for as long as the processing state
 * says that something runs. An admin flag adds the names of the current tasks. The back handler
 * lives in a child component, so it is registered and removed together with the layer.
 */
import { StyleSheet } from 'react-native';
import Animated, { FadeIn, FadeOut } from 'react-native-reanimated';

import { useAdminKeySelector } from '@/core/admin/flags';
import { useBackHandler } from '@/core/hooks/useBackHandler';
import { useProcessing, useProcessingIsRun } from '@/core/processing';
import { palette } from '@/theme/palette';
import { H1 } from '@/theme/texts/texts';

import { Processing } from './Processing';

/**
 * Built once, outside the component. Reanimated keeps the removed view until `exiting` has played,
 * so returning null still fades out.
 */
const entering = FadeIn.duration(300);
const exiting = FadeOut.duration(300);

/** Nothing is left or closed behind the overlay. */
function HoldBack() {
  // By React Native's convention, true means that the press is dealt with, so no further handler
  // gets it.
  useBackHandler(() => true);
  return null;
}

/** Covers the whole app while a busy task runs. */
export function Processes() {
  const tasks = useProcessing();
  const isRunning = useProcessingIsRun();
  const showsNames = useAdminKeySelector('isProcessingEvents');
  if (!isRunning) return null;
  return (
    <Animated.View entering={entering} exiting={exiting} style={styles.layer}>
      <HoldBack />
      <Processing />
      {showsNames ? <H1 style={styles.names}>{tasks.map((task) => task.name).join(', ')}</H1> : null}
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    top: 0,
    left: 0,
    width: '100%',
    height: '100%',
    alignItems: 'center',
    justifyContent: 'center',
    zIndex: 1,
  },
  names: { position: 'absolute', bottom: '10%', width: '70%', textAlign: 'center', color: palette.danger[400] },
});
