/*
 * Turns the given addresses into a section of video cards, or into nothing when no YouTube id is
 * found in them. A single video fills the width, several stand in a snapping row. Only the first
 * card may play, and only while the screen is focused. A press on a card opens its address.
 */
import { useIsFocused } from '@react-navigation/native';
import { useMemo, useRef, useState, type ComponentRef } from 'react';
import { Pressable, StyleSheet, View, type ScrollView } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { Image } from '@/components/images';
import { Section, useSectionInset } from '@/components/Section';
import { SnappingRow } from '@/components/SnappingRow';
import { analytics } from '@/core/analytics';
import { logError } from '@/core/crashLog';
import { useTranslate } from '@/core/shared/text';
import { openURL } from '@/platform/linking';
import { getStillUrl, getYoutubeVideoId } from '@/services/content/youtube';
import { testBox, testID, useTheme } from '@/theme';
import { icons } from '@/theme/icons';
import { useBackToStart } from '../useBackToStart';
import { PlayingVideo } from './PlayingVideo';

const GAP = 10;
/** So much of the next card looks in. */
const PEEK = 12;
/** On a tablet several are seen at once. */
const MAX_WIDTH = 480;

type Video = { id: string; url: string };

/**
 * Addresses without a video id drop out, the order stays, and duplicates are kept.
 */
const toVideos = (urls: readonly string[]): Video[] =>
  urls.flatMap((url) => {
    const id = getYoutubeVideoId(url);
    return id ? [{ id, url }] : [];
  });

/**
 * The play badge hides while PlayingVideo reports that it runs. When autoplay turns off, that
 * component unmounts and reports false in its cleanup, which brings the badge back. The still
 * picture stays underneath the whole time. The height keeps a ratio of 16 to 9: a width of 320
 * gives 180.
 */
function VideoCard({ id, url, name, width, autoplay }: Video & { name: string; width: number; autoplay: boolean }) {
  const [isPlaying, setPlaying] = useState(false);
  const { background3 } = useTheme().theme;
  const open = () => {
    analytics.log('home_youtube_tap', { video_id: id });
    void openURL(url).catch(logError);
  };
  return (
    <Pressable
      {...testID('home_video', name)}
      role="button"
      onPress={open}
      style={({ pressed }) => [
        styles.card,
        { backgroundColor: background3, height: Math.round(width * 0.5625), width },
        pressed && styles.pressed,
      ]}
    >
      <Image source={{ uri: getStillUrl(id) }} contentFit="cover" standIn={null} style={StyleSheet.absoluteFill} />
      {autoplay ? <PlayingVideo id={id} title={name} onChange={setPlaying} /> : null}
      {isPlaying ? null : (
        <View style={styles.badge}>
          <icons.Play width={22} height={22} color="#FFFFFF" />
        </View>
      )}
    </Pressable>
  );
}

type HomeLiveYoutubeProps = {
  urls: readonly string[];
  /** The first one plays by itself. */
  autoplay: boolean;
};

/** Videos that the editors picked, above everything else; nothing when none is from YouTube. */
export function HomeLiveYoutube({ urls, autoplay }: HomeLiveYoutubeProps) {
  const t = useTranslate();
  // Losing focus turns autoplay off, which removes the player instead of leaving it running behind
  // another screen. Coming back mounts it afresh.
  const isFocused = useIsFocused();
  const inset = useSectionInset();
  const fullWidth = Math.max(0, useCardWidth());
  const { background } = useTheme().theme.fights.live;
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const videos = useMemo(() => toVideos(urls), [urls]);
  // A string compares by content, so a new array with the same videos doesn't throw the row back
  // to its start. Another video or another order does.
  const ids = videos.map(({ id }) => id).join('|');
  // As a hook this must stand before the early return below. With a single video there is no row,
  // the ref is empty and the scroll is skipped.
  useBackToStart(scroll, ids);
  const [first] = videos;
  if (!first) return null;

  const title = t('home.boxingTv');
  // Only for cards in the row: a full width of 350 gives 338, one of 1000 gives 480. The row snaps
  // by this width plus the gap, so 348 in the first case. Changing one without the other would let
  // cards stop off their edge.
  const width = Math.min(MAX_WIDTH, Math.max(0, fullWidth - PEEK));
  return (
    <Section
      {...testBox('home_tv')}
      title={title}
      leading={<View style={[styles.dot, { backgroundColor: background }]} />}
    >
      {videos.length === 1 ? (
        <View style={{ paddingHorizontal: inset }}>
          <VideoCard {...first} name={title} width={fullWidth} autoplay={autoplay && isFocused} />
        </View>
      ) : (
        <SnappingRow
          ref={scroll}
          interval={width + GAP}
          count={videos.length}
          contentContainerStyle={{ gap: GAP, paddingHorizontal: inset }}
        >
          {videos.map((video, index) => (
            <VideoCard
              key={`${index}_${video.id}`}
              {...video}
              name={`${title} ${index + 1}`}
              width={width}
              autoplay={autoplay && isFocused && index === 0}
            />
          ))}
        </SnappingRow>
      )}
    </Section>
  );
}

/**
 * Half of this is the corner radius, which makes the badge a circle.
 */
const BADGE = 56;

const styles = StyleSheet.create({
  dot: { borderRadius: 4, height: 8, width: 8 },
  card: { alignItems: 'center', borderRadius: 12, justifyContent: 'center', overflow: 'hidden' },
  pressed: { opacity: 0.9 },
  badge: {
    alignItems: 'center',
    backgroundColor: 'rgba(0, 0, 0, 0.55)',
    borderRadius: BADGE / 2,
    height: BADGE,
    justifyContent: 'center',
    width: BADGE,
  },
});
