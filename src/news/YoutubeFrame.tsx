import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { Image } from '@/components/images';
import { logError } from '@/core/crashLog';
import { openURL } from '@/platform/linking';
import { getStillUrl, getWatchUrl, getYoutubeVideoId } from '@/services/content/youtube';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { useYoutubeMeta } from './video/useYoutubeMeta';

const WIDE = 16 / 9;

type YoutubeFrameProps = {
  url?: string | null;
  /** In place of a link, or for one that doesn't tell it. */
  videoId?: string | null;
  /** What the video is called, for those who hear the screen. */
  title?: string;
  /** Keeps the shape that it appeared with, so that nothing below it moves. */
  keepsShape?: boolean;
};

/** A YouTube video as its picture; a press opens it outside the app. Nothing for other links. */
export function YoutubeFrame({ url, videoId, title = 'YouTube', keepsShape = false }: YoutubeFrameProps) {
  const styles = useThemeStyles(themeStyles);
  const id = (getYoutubeVideoId(url) ?? videoId ?? '').trim();
  const { youtubeMeta } = useYoutubeMeta(id);
  const { thumbnail_url, thumbnail_width: width, thumbnail_height: height } = youtubeMeta ?? {};
  const shape = width && height ? width / height : WIDE;
  const [firstShape] = useState(shape);
  if (!id) return null;

  const aspectRatio = keepsShape ? firstShape : shape;
  return (
    <Pressable
      {...testID('youtube_frame', title)}
      role="link"
      style={({ pressed }) => [styles.frame, { aspectRatio }, pressed && styles.pressed]}
      onPress={() => void openURL(url?.trim() || getWatchUrl(id)).catch(logError)}
    >
      <Image
        source={{ uri: thumbnail_url ?? getStillUrl(id) }}
        contentFit="contain"
        standIn={null}
        style={StyleSheet.absoluteFill}
      />
      <View style={styles.mark}>
        <icons.YoutubeNew width={64} height={64} color="#FFFFFF" />
      </View>
    </Pressable>
  );
}

const themeStyles = createThemeStyles(({ background3 }) =>
  StyleSheet.create({
    frame: {
      alignItems: 'center',
      backgroundColor: background3,
      borderRadius: 16,
      justifyContent: 'center',
      overflow: 'hidden',
      width: '100%',
    },
    pressed: { opacity: 0.7 },
    mark: { filter: 'drop-shadow(0px 1px 6px rgba(0, 0, 0, 0.5))' },
  }),
);
