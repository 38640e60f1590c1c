/*
 * Shows an event's recordings and extra videos as a sideways row of picture cards. Both sources
 * are first turned into one common card shape and filtered, with recordings placed ahead of
 * extras. A press then takes one of two paths: a recording calls the handler its parent supplied,
 * while an extra is put in local state and played in the modal below the row.
 */
import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { Card } from '@/components/Card';
import { Image } from '@/components/images';
import { useTranslate } from '@/core/shared/text';
import { thumbFor } from '@/services/content/youtube';
import type { EventVideo, FightEvent } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H5 } from '@/theme/texts';
import { FightYoutubeModal } from '../FightYoutubeModal';
import { SectionTitle } from '@/components/titles';

const CARD_MAX_WIDTH = 240;

type Replay = 'full_fight' | 'highlights' | 'full_card_highlight';
/**
 * The kind decides what a press does, and it also goes into the key and test id of the card.
 */
type VideoCard = { kind: Replay | 'extra'; title: string; url: string };

type EventVideosProps = {
  videos?: EventVideo[];
  /** The event is over: its recordings come first. */
  includePastReplays?: boolean;
  fullFightUrl?: FightEvent['full_fight_url'];
  watchHighlightsUrl?: FightEvent['watch_highlights_url'];
  fullCardHighlightUrl?: FightEvent['full_card_highlight_url'];
  /**
   * A recording whose handler is missing still gets a card, but pressing it does nothing.
   */
  onWatchFullFight?: () => unknown;
  onWatchHighlights?: () => unknown;
  onWatchFullCardHighlight?: () => unknown;
};

/** The recordings of an event and its other videos, side by side. */
export function EventVideos({ videos = [], includePastReplays = false, ...props }: EventVideosProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Cards take 62% of the window, up to the maximum: a width of 320 gives 198, while 390 gives 242
  // and is cut to 240. The part left over lets the next card show at the edge.
  const width = Math.min(Math.round(useWindowDimensions().width * 0.62), CARD_MAX_WIDTH);
  // Holds the extra video being played; null closes the modal.
  const [selected, setSelected] = useState<VideoCard | null>(null);

  // A missing address becomes an empty string here, so the filter below can trim it without a
  // check and drop the card.
  const replays: VideoCard[] = [
    { kind: 'full_fight', title: t('fight.buttons.watchFullFight'), url: props.fullFightUrl ?? '' },
    { kind: 'highlights', title: t('fight.buttons.watchHighlights'), url: props.watchHighlightsUrl ?? '' },
    {
      kind: 'full_card_highlight',
      title: t('fight.buttons.watchFullCardHighlights'),
      url: props.fullCardHighlightUrl ?? '',
    },
  ];
  const extras = videos.map(({ title, url }): VideoCard => ({ kind: 'extra', title, url }));
  // The two groups are held to different rules. A recording needs only a non-blank address and may
  // appear without a picture; an extra is dropped unless thumbFor finds a picture for its address.
  // Before the event has finished, recordings are left out even when their addresses are known.
  const cards = [
    ...(includePastReplays ? replays.filter(({ url }) => url.trim()) : []),
    ...extras.filter(({ url }) => thumbFor(url)),
  ];
  if (cards.length === 0) return null;

  const watch: Record<Replay, (() => unknown) | undefined> = {
    full_fight: props.onWatchFullFight,
    highlights: props.onWatchHighlights,
    full_card_highlight: props.onWatchFullCardHighlight,
  };
  return (
    <>
      <SectionTitle title={t('fight.videos')} />
      <Card {...testBox('fight_videos')} style={styles.panel}>
        <ScrollView
          horizontal
          nestedScrollEnabled
          showsHorizontalScrollIndicator={false}
          contentContainerStyle={styles.rail}
        >
          {cards.map((card, index) => {
            // Can be empty for a recording, in which case the plain background shows behind the
            // play mark.
            const still = thumbFor(card.url);
            // A blank title falls back to the section's name, so the card keeps a caption and a
            // label.
            const caption = card.title.trim() || t('fight.videos');
            return (
              <Pressable
                key={[card.kind, card.url, index].join()}
                {...testID(`fight_video_${card.kind}`, caption)}
                role="button"
                style={({ pressed }) => [{ width }, pressed && styles.pressed]}
                onPress={() => void (card.kind === 'extra' ? setSelected(card) : watch[card.kind]?.())}
              >
                <View style={styles.picture}>
                  {still ? (
                    <Image source={{ uri: still }} contentFit="cover" standIn={null} style={StyleSheet.absoluteFill} />
                  ) : null}
                  <View style={styles.mark}>
                    <icons.Play width={22} height={22} color="#FFFFFF" />
                  </View>
                </View>
                <H5 numberOfLines={2} style={styles.caption}>
                  {caption}
                </H5>
              </Pressable>
            );
          })}
        </ScrollView>
        <FightYoutubeModal
          visible={selected !== null}
          title={selected?.title}
          url={selected?.url}
          onPressOutside={() => setSelected(null)}
        />
      </Card>
    </>
  );
}

/**
 * The mark's radius is half its side of 36, which makes it a circle, and the picture's hidden
 * overflow clips the image to the rounded corners.
 */
const themeStyles = createThemeStyles(({ background3, radius, space }) =>
  StyleSheet.create({
    panel: { padding: 0 },
    rail: { gap: space.lg, padding: space.xl },
    pressed: { opacity: 0.7 },
    picture: {
      alignItems: 'center',
      backgroundColor: background3,
      borderRadius: radius.lg,
      height: 132,
      justifyContent: 'center',
      overflow: 'hidden',
    },
    mark: {
      alignItems: 'center',
      backgroundColor: 'rgba(0, 0, 0, 0.55)',
      borderRadius: 18,
      height: 36,
      justifyContent: 'center',
      width: 36,
    },
    caption: { marginTop: space.md },
  }),
);
