import { useEventListener } from 'expo';
import { useVideoPlayer, VideoView, type VideoPlayer as Player } from 'expo-video';
import { useEffect, useImperativeHandle, type Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export type VideoPlayerHandle = { seek: (seconds: number) => void };

export type VideoPlayerProps = {
  ref?: Ref<VideoPlayerHandle>;
  uri: string;
  paused: boolean;
  muted: boolean;
  /** Tells the natural size of the picture; 0 when there is none. */
  onLoad: (size: { width: number; height: number }) => void;
  onError: (error: unknown) => void;
  style?: StyleProp<ViewStyle>;
};

function setSound(player: Player, muted: boolean): void {
  player.muted = muted;
  player.volume = muted ? 0 : 1;
}

function seek(player: Player, seconds: number): void {
  player.currentTime = seconds;
}

/** A video that covers its frame, without controls, again and again; silent while the app isn't in front. */
export function VideoPlayer({ ref, uri, paused, muted, onLoad, onError, style }: VideoPlayerProps) {
  const player = useVideoPlayer(uri, (created) => {
    created.loop = true;
    created.staysActiveInBackground = false;
  });
  useEffect(() => setSound(player, muted), [player, muted]);
  useEffect(() => {
    if (paused) player.pause();
    else player.play();
  }, [player, paused]);
  useEventListener(player, 'sourceLoad', ({ availableVideoTracks: [track] }) =>
    onLoad(track?.size ?? { width: 0, height: 0 }),
  );
  useEventListener(player, 'statusChange', ({ error }) => error && onError(error));
  useImperativeHandle(ref, () => ({ seek: (seconds) => seek(player, seconds) }), [player]);
  // Android's default lies behind the app in a hole, which has no round corners.
  return (
    <VideoView player={player} contentFit="cover" nativeControls={false} surfaceType="textureView" style={style} />
  );
}
