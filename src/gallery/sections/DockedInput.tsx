/*
 * Builds a scrolling page on which twelve lines and a placeholder share one docked input. Line and
 * Root each pass an id, a ref and a send handler to useInputFixedId, and use the function they get
 * back as their press handler. What is sent ends in onSay, which waits, then refuses the text or
 * adds it to the page. The page's own two hooks supply the markers and scroll handlers that
 * connect the scroll view with InputFixedContainer.
 */
import { useCallback, useRef, useState, type ComponentRef } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import {
  InputFixedContainer,
  InputFixedHeight,
  InputFixedPlaceholder,
  InputFixedProvider,
  useInputFixedId,
  useInputFixedScroll,
  useInputFixedShow,
} from '@/components/InputFixed';
import { ButtonTitle } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { timeout } from '@/core/utils/timeout';
import { Styles } from '@/theme';
import { BodyText, H3, SmallText } from '@/theme/texts/texts';

const LINES = Array.from({ length: 12 }, (_, index) => `Line ${index + 1}`);

/**
 * The promise tells the sender when the text has been taken, and a refusal arrives as its
 * rejection.
 */
type Say = (text: string) => Promise<void>;

/**
 * The id is also the title and part of the button's label, and it has to differ from the other
 * lines and from 'root'.
 */
function Line({ id, onSay }: { id: string; onSay: Say }) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  const { onSetInputFixedId, invisibleInputFixedId } = useInputFixedId({
    id,
    title: id,
    comment: 'Some text',
    onSend: (text) => onSay(`${id}: ${text}`),
    ref,
  });
  return (
    <View ref={ref} style={[styles.line, invisibleInputFixedId && styles.dimmed]}>
      <BodyText>{id}</BodyText>
      <ButtonTitle title={`Answer ${id}`} onPress={onSetInputFixedId} />
    </View>
  );
}

function Root({ onSay }: { onSay: Say }) {
  const ref = useRef<ComponentRef<typeof View>>(null);
  // The provider gets the same 'root' as its defaultInputId, so the two have to change together.
  const { onSetInputFixedId } = useInputFixedId({ id: 'root', onSend: onSay, ref });
  return <InputFixedPlaceholder ref={ref} placeholder="Write a comment..." onPress={onSetInputFixedId} />;
}

/** A page with a docked input over its end; what begins with "no" can't be sent. */
export default function DockedInput() {
  const [said, setSaid] = useState<string[]>([]);
  const { scrollRef, onScroll, ScrollTop, ScrollBottom, onScrollOffset } =
    useInputFixedScroll<ComponentRef<typeof Animated.ScrollView>>();
  // The three named parts are placed inside the scroll view; whatever else the hook returns goes
  // to InputFixedContainer.
  const { InputFixedShow, InputFixedAreaBottom, InputFixedKeyboardHeight, ...markers } = useInputFixedShow();
  // Stays the same function across renders. The empty list is enough because setSaid receives the
  // latest texts through its updater.
  const onSay = useCallback(async (text: string) => {
    await timeout(300);
    // The check respects case and looks only at the first two letters: "north" is refused and "No"
    // is accepted. The throw rejects the promise before the text is added.
    if (text.startsWith('no')) throw new Error('Refused');
    setSaid((all) => [...all, text]);
  }, []);
  return (
    <InputFixedProvider identifier="gallery" defaultInputId="root" focused lockSend={false} LockSendElement={NoLock}>
      <ScrollTop />
      <Animated.ScrollView
        ref={scrollRef}
        onScroll={onScroll}
        scrollEventThrottle={16}
        keyboardShouldPersistTaps="handled"
        style={Styles.flex}
      >
        <Card style={styles.above}>
          <H3>Something to read first</H3>
        </Card>
        <InputFixedShow />
        <Card>
          {LINES.map((line) => (
            <Line key={line} id={line} onSay={onSay} />
          ))}
          {said.map((text) => (
            <SmallText key={text}>{text}</SmallText>
          ))}
          <Root onSay={onSay} />
        </Card>
        <InputFixedAreaBottom enabled>
          <SafeAreaBottomInset />
        </InputFixedAreaBottom>
        <InputFixedKeyboardHeight />
        <InputFixedHeight />
      </Animated.ScrollView>
      <ScrollBottom />
      <InputFixedContainer {...markers} onScrollOffset={onScrollOffset} />
    </InputFixedProvider>
  );
}

/**
 * Draws nothing. It stands outside the component so that its identity, and with it the element
 * type, stays the same between renders.
 */
const NoLock = () => null;

/**
 * The 700 above and twelve lines of 80 make at least 1660 of content, which gives the page
 * something to scroll.
 */
const styles = StyleSheet.create({
  above: { height: 700 },
  line: { height: 80, flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  dimmed: { opacity: 0.6 },
});
