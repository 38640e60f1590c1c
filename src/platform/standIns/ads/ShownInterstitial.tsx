/*
 * Shows a full-screen ad for as long as `interstitialWindow` is open. That state lives outside
 * React: the cross and the system's close request both call its `close`, and the change it
 * announces takes the modal away.
 */
import { useState, useSyncExternalStore } from 'react';
import { Modal, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { AdCreative, nextAdvertiser } from './AdCreative';
import { interstitialWindow } from './interstitialStandIn';

const subscribe = (listener: () => void) => interstitialWindow.subscribe(listener).remove;

/** The full-screen ad of a phone's SDK, made up here. */
export function ShownInterstitial() {
  const isOpen = useSyncExternalStore(subscribe, interstitialWindow.isOpen);
  return isOpen ? <OpenInterstitial /> : null;
}

function OpenInterstitial() {
  // The ad gets no wider than the window is high: a window of 800 by 400 gives an ad of 400 by 400
  // with black beside it.
  const { width, height } = useWindowDimensions();
  // Passed without calling it, so that renders after the first, as on a turn of the device, keep
  // the advertiser.
  const [advertiser] = useState(nextAdvertiser);
  return (
    <Modal visible animationType="fade" onRequestClose={interstitialWindow.close}>
      <View testID="interstitial" style={styles.window}>
        <AdCreative advertiser={advertiser} size={{ width: Math.min(width, height), height }} />
        <Pressable role="button" aria-label="Close ad" onPress={interstitialWindow.close} style={styles.close}>
          <Text style={styles.cross}>✕</Text>
        </Pressable>
      </View>
    </Modal>
  );
}

const styles = StyleSheet.create({
  window: { flex: 1, alignItems: 'center', backgroundColor: '#000000' },
  close: {
    position: 'absolute',
    top: 16,
    left: 16,
    width: 44,
    height: 44,
    borderRadius: 22,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: '#000000a6',
  },
  cross: { color: '#ffffff', fontSize: 18 },
});
