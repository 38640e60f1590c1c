/*
 * Draws a button for each entry of flows, runs the entry on a press and prints what it returned.
 * run awaits the flow, so a plain value and a promise are treated alike, and the flow that ends
 * last owns the single line of text. The lower card shows what comes from the system through
 * hooks: notification access, back presses and the height of the keyboard.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Card } from '@/components/Card';
import { Input } from '@/components/Input';
import {
  cameraPermissions,
  locationPermissions,
  messagingPermissions,
  presentFightEventInDeviceCalendar,
  shareEvent,
  showLocation,
} from '@/core/utils';
import { useBackHandler, useKeyboard, useNotificationPermissions } from '@/core/hooks';
import { times } from '@/core/times';
import { Alert } from '@/platform/alert';
import { storeReview } from '@/platform/review';
import { BodyText, H3, SmallText } from '@/theme/texts/texts';
import Animated from 'react-native-reanimated';

/**
 * The key is the button's title, its React key and the start of the printed result. Entries such
 * as cameraPermissions.request hand over the bare function, which is later called without its
 * object, so it can't depend on this.
 */
const flows: Record<string, () => unknown> = {
  'Alert with one button': () => Alert.alert('Email required', 'Enter the email on your account.'),
  'Alert with a choice': () =>
    new Promise((resolve) => {
      // The promise is settled only by the onPress of a button. If the dialog goes away without
      // one, the promise stays pending and the printed result doesn't change.
      Alert.alert('Delete account?', 'This permanently deletes your account. This cannot be undone.', [
        { text: 'Cancel', style: 'cancel', onPress: () => resolve('cancelled') },
        { text: 'Delete', style: 'destructive', onPress: () => resolve('deleted') },
      ]);
    }),
  'Alert with three buttons': () =>
    new Promise((resolve) => {
      // The press resolves with the button's own title, so the result names the button that was
      // chosen.
      const button = (text: string) => ({ text, onPress: () => resolve(text) });
      Alert.alert('Remind me about this event', null, [
        button('Push notifications'),
        button('Add to calendar'),
        { ...button('Cancel'), style: 'cancel' },
      ]);
    }),
  Camera: cameraPermissions.request,
  Location: locationPermissions.request,
  Notifications: messagingPermissions.request,
  Share: () => shareEvent({ type: 'events', identifier: 120, title: 'Lee vs. Moreno' }),
  'Calendar entry': () =>
    presentFightEventInDeviceCalendar({
      title: 'Lee vs. Moreno',
      start_at: Date.now() + times.day,
      location: 'Harbour Arena, Chicago',
      notes: 'Ten rounds at the lake.\n\nWatch online:\nhttps://tv.example/live',
    }),
  'Place on the map': () => showLocation({ query: 'Harbour Arena, Chicago' }),
  Review: storeReview.requestReview,
};

/** Walks what a phone's system does around the app. */
export default function Device() {
  const [result, setResult] = useState('');
  const [typed, setTyped] = useState('');
  const [presses, setPresses] = useState(0);
  const { access } = useNotificationPermissions();
  const { keyboardHeightAnimatedStyle } = useKeyboard();
  // Returning true marks the press as handled, so it is counted here and goes no further. The
  // updater form keeps the count right even when an older callback is called.
  useBackHandler(() => {
    setPresses((count) => count + 1);
    return true;
  });
  // JSON.stringify returns undefined for undefined, so a flow without a result prints "done",
  // while 'deleted' is printed with its quotes. When a flow rejects, the old text stays and the
  // error travels on through the promise that onPress returns.
  const run = async (name: string, flow: () => unknown) =>
    setResult(`${name}: ${JSON.stringify(await flow()) ?? 'done'}`);
  return (
    <>
      <Card cardTop>
        <H3>Dialogs, permissions and other apps</H3>
        <View style={{ gap: 8 }}>
          {Object.entries(flows).map(([name, flow]) => (
            <buttons.ButtonTitleSecondary key={name} title={name} onPress={() => run(name, flow)} />
          ))}
        </View>
        <BodyText testID="device_result">{result}</BodyText>
      </Card>
      <Card cardBottom>
        <SmallText>{`Notifications ${access ? 'allowed' : 'not allowed'}, back pressed ${presses} times (Escape)`}</SmallText>
        <Input value={typed} onChangeText={setTyped} placeholder="?keyboard=on draws a keyboard" />
        <Animated.View style={keyboardHeightAnimatedStyle} />
      </Card>
    </>
  );
}
