/*
 * Plays a video file in a frame that takes the video's own shape, with one button over the whole
 * picture to play or pause and a small one for the sound. The size is known only after loading, so
 * the frame starts wide, changes its form, and the video then begins again from the start. What
 * the player is told comes from several states at once: the user's choice, a restart under way and
 * whether the screen is in focus. A new `turn` is a new key and mounts the player afresh.
 */
import { useIsFocused } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useFailedPicture } from '@/components/images/useFailedPicture';
import { useTranslate } from '@/core/shared/text';
import { os } from '@/platform/os';
import { VideoPlayer, type VideoPlayerHandle } from '@/platform/VideoPlayer';
import { toggled } from '@/platform/toggled';
import { testBox, testID } from '@/theme';
import { icons } from '@/theme/icons';

/**
 * The form of the frame until the video tells its size.
 */
const WIDE = 16 / 9;
/**
 * Smaller differences in ratio don't count as another form: 1.778 against 1.79 begins nothing
 * anew.
 */
const SAME = 0.02;
/**
 * Milliseconds between the change of form and the new beginning.
 */
const REST = 80;
/** Android shows a still with a button, iOS plays at once. */
const isPausedAtStart = os === 'android';

/** Only the player knows whether it can be had. */
const beginAnew = async () => true;

type VideoFileProps = { uri: string; borderRadius: number };

/** A video with the app's own buttons. */
export function VideoFile({ uri, borderRadius }: VideoFileProps) {
  const t = useTranslate();
  const player = useRef<VideoPlayerHandle>(null);
  // Kept apart from `paused`, so a video that played when the screen was left goes on when it
  // comes back.
  const isFocused = useIsFocused();
  const [paused, setPaused] = useState(isPausedAtStart);
  const [muted, setMuted] = useState(true);
  const [ratio, setRatio] = useState<number>();
  const [isRestarting, setRestarting] = useState(false);
  // Its host has pictures, too.
  const { turn, onFailed } = useFailedPicture(uri, beginAnew);
  const [shownUri, setShownUri] = useState(uri);
  // Setting state while rendering makes React render again before it draws the children, so the
  // new video never gets the old one's state. The ratio stays, as a next video of the same form
  // needs no restart.
  if (shownUri !== uri) {
    setShownUri(uri);
    setPaused(isPausedAtStart);
    setRestarting(false);
  }

  const takeSize = ({ width, height }: { width: number; height: number }) => {
    // A size of zero or NaN would give a useless ratio, so the frame keeps the one it has.
    if (!(width > 0 && height > 0)) return;
    const next = width / height;
    // The first size always leads to a restart, even when it equals the wide default, because no
    // ratio is known yet.
    if (ratio === undefined || Math.abs(next - ratio) > SAME) setRestarting(true);
    setRatio(next);
  };

  // The frame takes another form: the video begins in it anew.
  useEffect(() => {
    if (!isRestarting) return undefined;
    const timer = setTimeout(() => {
      // The video goes back to its start before the pause ends, so it doesn't play on from where
      // it was.
      player.current?.seek(0);
      setPaused(isPausedAtStart);
      setRestarting(false);
    }, REST);
    // Clears the timer when the component goes or the restart is called off, as with a new `uri`.
    return () => clearTimeout(timer);
  }, [isRestarting]);

  // The restart holds the video without touching the user's choice, and the play icon shows for as
  // long.
  const isPaused = paused || isRestarting;
  const toggle = () => setPaused(!isPaused);
  const Sound = muted ? icons.SoundOff : icons.SoundOn;
  return (
    <View {...testBox('block_video')} style={[styles.frame, { aspectRatio: ratio ?? WIDE, borderRadius }]}>
      <VideoPlayer
        key={turn}
        ref={player}
        uri={uri}
        paused={isPaused || !isFocused}
        muted={muted}
        onLoad={takeSize}
        onError={(error) => {
          if (__DEV__) console.warn('VIDEO_ERROR', error);
          onFailed();
        }}
        style={StyleSheet.absoluteFill}
      />
      <Pressable
        {...testID('block_video_play', t('news.video.play'))}
        role="button"
        {...toggled(!isPaused)}
        onPress={toggle}
        style={StyleSheet.absoluteFill}
      >
        {isPaused ? (
          <View style={styles.play}>
            <icons.PlayNew width={56} height={56} color="white" />
          </View>
        ) : null}
      </Pressable>
      <Pressable
        {...testID('block_video_sound', t('news.video.sound'))}
        role="button"
        {...toggled(!muted)}
        hitSlop={8}
        onPress={() => setMuted(!muted)}
        style={styles.sound}
      >
        <Sound width={20} height={20} color="white" />
      </Pressable>
    </View>
  );
}

/**
 * The icon is 56 high, so moving it up by 28 puts its middle, not its top, at 45% of the frame.
 */
const styles = StyleSheet.create({
  frame: { width: '100%', overflow: 'hidden', backgroundColor: 'black' },
  play: { position: 'absolute', top: '45%', alignSelf: 'center', transform: [{ translateY: -28 }] },
  sound: {
    position: 'absolute',
    right: 12,
    bottom: 12,
    padding: 8,
    borderRadius: 18,
    backgroundColor: 'rgba(0, 0, 0, 0.5)',
  },
});
