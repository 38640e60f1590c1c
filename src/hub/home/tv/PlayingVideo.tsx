import { useCallback, useEffect, useRef, useState } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/platform/Inert';
import { settings } from '@/platform/settings';
import { WebFrame, type WebFrameHandle } from '@/platform/WebFrame';

const ASK_AGAIN = 500;
const LISTENING = JSON.stringify({ event: 'listening' });

const playerUrl = (id: string): string => {
  const video = encodeURIComponent(id);
  const options = `autoplay=1&mute=1&playsinline=1&controls=0&loop=1&playlist=${video}&enablejsapi=1`;
  return `${settings.youtubePlayerOrigin}/embed/${video}?${options}`;
};

type PlayingVideoProps = { id: string; title: string; onChange: (isPlaying: boolean) => void };

/** The video itself without sound, over its picture as soon as it runs. It takes no touch. */
export function PlayingVideo({ id, title, onChange }: PlayingVideoProps) {
  const frame = useRef<WebFrameHandle>(null);
  const [isPlaying, setPlaying] = useState(false);

  // The player tells nothing until it hears that somebody listens, and it hears nothing before it is there.
  useEffect(() => {
    if (isPlaying) return undefined;
    const timer = setInterval(() => frame.current?.post(LISTENING), ASK_AGAIN);
    return () => clearInterval(timer);
  }, [isPlaying]);
  useEffect(() => () => onChange(false), [onChange]);
  const onMessage = useCallback(
    (message: string) => {
      if (!/"playerState":1\b/.test(message)) return;
      setPlaying(true);
      onChange(true);
    },
    [onChange],
  );

  return (
    <Inert inert style={[StyleSheet.absoluteFill, !isPlaying && styles.unseen]}>
      <WebFrame ref={frame} url={playerUrl(id)} title={title} onMessage={onMessage} style={StyleSheet.absoluteFill} />
    </Inert>
  );
}

const styles = StyleSheet.create({ unseen: { opacity: 0 } });
