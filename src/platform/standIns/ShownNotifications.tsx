import { useEffect, useMemo, useState, useSyncExternalStore } from 'react';
import { PanResponder, Pressable, StyleSheet, Text, View } from 'react-native';
import { FALLBACK_CHANNEL, shownNotifications } from './localNotifications';
import { useSystemColours } from './look';

/** A slow machine's tests have to press it meanwhile. */
const SHOWN_FOR = 15_000;

const subscribe = (listener: () => void) => shownNotifications.subscribe(listener).remove;

/** The newest notification, as a banner over the app: a press opens it, and a finger slides it away. */
export function ShownNotifications() {
  const colours = useSystemColours();
  const newest = useSyncExternalStore(subscribe, shownNotifications.current)[0];
  const [hidden, setHidden] = useState(newest);

  useEffect(() => {
    if (!newest) return undefined;
    const timer = setTimeout(() => setHidden(newest), SHOWN_FOR);
    return () => clearTimeout(timer);
  }, [newest]);

  const slide = useMemo(
    () =>
      PanResponder.create({
        onMoveShouldSetPanResponderCapture: (_event, { dy }) => dy < -8,
        onPanResponderGrant: () => setHidden(newest),
      }),
    [newest],
  );

  if (!newest || newest === hidden) return null;
  return (
    <View style={styles.place} pointerEvents="box-none" {...slide.panHandlers}>
      <Pressable
        role="button"
        testID="shown_notification"
        onPress={() => shownNotifications.press(newest.id)}
        style={({ pressed }) => [
          styles.banner,
          { backgroundColor: colours.surface, borderColor: colours.line, opacity: pressed ? 0.8 : 1 },
        ]}
      >
        {newest.android?.channelId === FALLBACK_CHANNEL ? (
          <Text style={[styles.channel, { color: colours.secondary }]}>{FALLBACK_CHANNEL}</Text>
        ) : null}
        <Text numberOfLines={1} style={[styles.title, { color: colours.text }]}>
          {newest.title}
        </Text>
        {newest.body ? (
          <Text numberOfLines={3} style={[styles.body, { color: colours.secondary }]}>
            {newest.body}
          </Text>
        ) : null}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', top: 8, left: 8, right: 8, alignItems: 'center' },
  banner: {
    width: '100%',
    maxWidth: 480,
    borderRadius: 18,
    borderWidth: StyleSheet.hairlineWidth,
    paddingVertical: 12,
    paddingHorizontal: 16,
    gap: 2,
    boxShadow: '0 6px 24px rgba(0, 0, 0, 0.25)',
  },
  channel: { fontSize: 12, lineHeight: 16 },
  title: { fontSize: 15, lineHeight: 20, fontWeight: '600' },
  body: { fontSize: 14, lineHeight: 19 },
});
