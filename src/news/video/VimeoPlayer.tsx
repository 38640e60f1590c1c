/*
 * Shows a Vimeo video in a web frame and starts it muted by trading JSON messages with the player
 * page. The hook owns the frame's handle and a started flag, and the component hands the handle
 * and the message handler to the frame. Control begins with the player's `ready`, which leads to
 * the subscriptions, and `loaded` then leads to muting and playing. Apart from that, the container
 * measures its width, without which no frame is mounted, and a request looks up the video's ratio.
 */
import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { openOutside } from '@/core/utils/openOutside';
import { WebFrame, type WebFrameHandle } from '@/platform/WebFrame';
import { getVimeoRatio, readMessage, TAP_TRACER, withPlayerOptions } from './vimeo';

const WIDE = 16 / 9;
const EVENTS = ['loaded', 'playing', 'pause', 'volumechange', 'error'];

const logInDevelopment = (...message: unknown[]): void => {
  if (__DEV__) console.log(...message);
};

/** Answers the player's messages: it starts by itself, once and without sound. */
function useVimeoMessages() {
  const frame = useRef<WebFrameHandle>(null);
  // Belongs to the component, not to the frame, so it outlives the remount that a new `vimeoUrl`
  // causes: once one video was started, a later one waits for the person.
  const isStarted = useRef(false);
  const onMessage = useCallback((text: string) => {
    const send = (method: string, value?: unknown) => frame.current?.post(JSON.stringify({ method, value }));
    const message = readMessage(text);
    switch (message.event) {
      case 'ready':
        for (const event of EVENTS) send('addEventListener', event);
        return;
      case 'loaded':
        if (isStarted.current) return;
        isStarted.current = true;
        // Muting goes first, because browsers commonly refuse to start a video with sound unless
        // the person asked for it.
        send('setMuted', true);
        send('play');
        return;
      case 'error':
        // Volume zero is the second way to silence when the player refuses to mute.
        if (message.data?.method === 'setMuted') send('setVolume', 0);
        // The next video that is loaded tries again.
        if (message.data?.method === 'play') isStarted.current = false;
        logInDevelopment('[Vimeo] error', message.data);
        return;
      case 'playing':
      case 'pause':
        logInDevelopment(`[Vimeo] ${message.event}`);
        return;
      case 'volumechange':
        logInDevelopment('[Vimeo] volumechange', message.data);
        return;
      default:
        // What TAP_TRACER posts has no `event`, so it ends up here; text that can't be parsed
        // arrives as an empty object and does nothing.
        if ('__VIMEO_DEBUG__' in message) logInDevelopment('[VimeoWebView][TAP]', message.type, message.tag);
    }
  }, []);
  return { frame, onMessage };
}

type VimeoPlayerProps = {
  /** The address of Vimeo's player with the video. */
  vimeoUrl: string;
  borderRadius?: number;
  style?: StyleProp<ViewStyle>;
};

export function VimeoPlayer({ vimeoUrl, borderRadius = 18, style }: VimeoPlayerProps) {
  const [width, setWidth] = useState(0);
  const [ratio, setRatio] = useState(WIDE);
  const { frame, onMessage } = useVimeoMessages();

  useEffect(() => {
    const request = new AbortController();
    // An aborted request resolves to undefined instead of failing. Without the check on the
    // signal, the previous video's late answer would put 16:9 over the ratio of the current one.
    void getVimeoRatio(vimeoUrl, request.signal).then((found) => !request.signal.aborted && setRatio(found ?? WIDE));
    return () => request.abort();
  }, [vimeoUrl]);

  // A width of 390 at 16:9 gives 219.375, so the player is 219 high.
  const size = { width, height: Math.round(width / ratio) };
  return (
    <View
      onLayout={({ nativeEvent }) => setWidth(Math.round(nativeEvent.layout.width))}
      style={[styles.frame, { aspectRatio: ratio, borderRadius }, style]}
    >
      {width ? (
        <WebFrame
          key={vimeoUrl}
          ref={frame}
          url={withPlayerOptions(vimeoUrl)}
          title="Vimeo"
          script={TAP_TRACER}
          onMessage={onMessage}
          onLeave={openOutside}
          style={[styles.player, size, { borderRadius }]}
        />
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { width: '100%', overflow: 'hidden', backgroundColor: 'black' },
  player: { backgroundColor: 'black' },
});
