import { useEffect, useImperativeHandle, useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { VideoPlayerProps } from './VideoPlayer';

export type { VideoPlayerHandle, VideoPlayerProps } from './VideoPlayer';

export function VideoPlayer({ ref, uri, paused, muted, onLoad, onError, style }: VideoPlayerProps) {
  const video = useRef<HTMLVideoElement>(null);
  useImperativeHandle(ref, () => ({
    seek(seconds) {
      if (video.current) video.current.currentTime = seconds;
    },
  }));
  useEffect(() => {
    // A browser may refuse to play before the first touch.
    if (paused) video.current?.pause();
    else void video.current?.play().catch(() => {});
  }, [paused, uri]);
  useEffect(() => {
    // React only sets the attribute of the first drawing.
    if (video.current) video.current.muted = muted;
  }, [muted]);
  return (
    <View style={style}>
      <video
        ref={video}
        src={uri}
        muted={muted}
        loop
        playsInline
        preload="metadata"
        onLoadedMetadata={({ currentTarget }) =>
          onLoad({ width: currentTarget.videoWidth, height: currentTarget.videoHeight })
        }
        onError={({ currentTarget }) => onError(currentTarget.error)}
        style={StyleSheet.flatten(styles.video) as object}
      />
    </View>
  );
}

const styles = StyleSheet.create({ video: { width: '100%', height: '100%', objectFit: 'cover' } });
