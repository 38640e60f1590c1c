/*
 * Animates a clipped frame between zero and the measured height of its content. Opening mounts the
 * content, its layout reports a height, and the effect moves the frame there; closing runs back to
 * zero and then unmounts.
 */
import { useEffect, useState, type ReactNode } from 'react';
import { StyleSheet, View, type LayoutChangeEvent } from 'react-native';
import Animated, { Easing, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';

const MOVEMENT = { duration: 300, easing: Easing.inOut(Easing.ease) };

/** Makes room for its content, which exists only while some of it shows. */
export function Unfold({ open, children }: { open: boolean; children: ReactNode }) {
  const [isMounted, setMounted] = useState(open);
  const [height, setHeight] = useState(0);
  const shown = useSharedValue(0);
  // Setting state during render makes React render again at once, without waiting for an effect.
  if (open && !isMounted) setMounted(true);

  useEffect(() => {
    if (!isMounted) return;
    const close = (finished?: boolean) => {
      'worklet';
      // An interrupted animation reports finished as false, so reopening midway keeps the content.
      // The callback runs on the UI thread and must hand the state change over.
      if (finished && !open) scheduleOnRN(setMounted, false);
    };
    shown.set(withTiming(open ? height : 0, MOVEMENT, close));
  }, [open, isMounted, height, shown]);

  const frame = useAnimatedStyle(() => ({ height: shown.get() }));
  if (!isMounted) return null;
  return (
    <Animated.View style={[styles.frame, frame]}>
      <View style={styles.content} onLayout={(event: LayoutChangeEvent) => setHeight(event.nativeEvent.layout.height)}>
        {children}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  frame: { overflow: 'hidden' },
  content: { flexShrink: 0 },
});
