/*
 * Draws one past event as a card whose picture and buttons report to onWatch which recording to
 * play. cardVideos decides what there is: the picture plays the best recording, and each kind that
 * exists gets its own button. The card opens nothing itself. Its fixed sizes let cards with one or
 * two buttons stand side by side at the same height.
 */
import { memo } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Image } from '@/components/images';
import { useTranslate } from '@/core/shared/text';
import type { FightEvent } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H4, SmallText } from '@/theme/texts';
import { pastDateLine, posterOf, useDateText } from '../eventTexts';
import { cardVideos, type WatchKind } from './videos';

/**
 * A least height, not a fixed one: larger text makes the card grow instead of cutting it off.
 */
export const MEMORABLE_CARD_HEIGHT = 320;

/**
 * The card is memoized, so onWatch should keep its identity between renders; a new function each
 * time would draw every card again.
 */
type MemorableCardProps = { fight: FightEvent; onWatch: (fight: FightEvent, kind: WatchKind) => void };

/** A past event and its recordings; nothing when it has none that can be played. */
export const MemorableCard = memo(function MemorableCard({ fight, onWatch }: MemorableCardProps) {
  const t = useTranslate();
  // `quiet` holds props for a button, not a style, so it is kept apart from the rest.
  const { quiet, ...styles } = useThemeStyles(themeStyles);
  // A window of 320 gives 260; from 340 on the card stays at 280.
  const width = Math.min(280, Math.round(useWindowDimensions().width - 60));
  const date = useDateText(pastDateLine, fight.start_at);
  const { main, hasHighlights, still } = cardVideos(fight);
  // The full fight or the whole card comes before the highlights, so the picture does the same as
  // the first button.
  const first = main ?? (hasHighlights ? 'highlights' : undefined);
  // Has to come after the hooks above: React needs the same hooks in each render, with or without
  // a recording.
  if (!first) return null;

  // The poster lies under the still picture and shows where there is no still or it hasn't been
  // drawn yet.
  const poster = posterOf(fight);
  return (
    <View {...testBox('memorable_card', fight.title)} style={[styles.card, { width }]}>
      <Pressable
        {...testID('memorable_play', `${fight.title}, ${date}`)}
        accessibilityRole="button"
        onPress={() => onWatch(fight, first)}
        style={({ pressed }) => [styles.picture, pressed && styles.pressed]}
      >
        {poster && <Image source={{ uri: poster }} contentFit="cover" standIn={null} style={StyleSheet.absoluteFill} />}
        {still && <Image source={{ uri: still }} contentFit="cover" standIn={null} style={StyleSheet.absoluteFill} />}
        <View style={styles.mark}>
          <icons.Play width={18} height={18} color="#FFFFFF" />
        </View>
      </Pressable>
      {/* The button above says them. */}
      <View aria-hidden style={styles.texts}>
        <H4 numberOfLines={2} style={styles.title}>
          {fight.title}
        </H4>
        <SmallText numberOfLines={1} style={styles.date}>
          {date}
        </SmallText>
      </View>
      <View style={styles.buttons}>
        {main && (
          <buttons.ButtonTitle
            {...testID('memorable_full_fight', t('fight.buttons.watchFullFight'))}
            {...BUTTON}
            title={t('fight.buttons.watchFullFight')}
            onPress={() => onWatch(fight, main)}
          />
        )}
        {hasHighlights && (
          <buttons.ButtonTitle
            {...testID('memorable_highlights', t('fight.buttons.watchHighlights'))}
            {...BUTTON}
            {...quiet}
            title={t('fight.buttons.watchHighlights')}
            onPress={() => onWatch(fight, 'highlights')}
          />
        )}
      </View>
    </View>
  );
});

/**
 * Declared below the component but read only when it renders, by which time the module has run.
 */
const BUTTON = {
  heightButton: 36,
  adjustsFontSizeToFit: true,
  titleStyle: { fontSize: 14 },
  style: { justifyContent: 'center' },
} as const;

/**
 * Half of it is the radius, 18, which makes the mark a circle.
 */
const MARK = 36;

/**
 * Of the 320, the picture takes 148. Two buttons of 36 with their gap of 6 and padding of 24 take
 * 102, which leaves 70 for the texts; these stretch, so the buttons sit at the bottom even when
 * there is just one.
 */
const themeStyles = createThemeStyles(({ background2, boxers, color, radius }, { h4 }) => ({
  quiet: { backgroundColors: boxers.reminder.inactive.background, titleColor: [color, color] as const },
  ...StyleSheet.create({
    card: {
      backgroundColor: background2,
      borderRadius: radius.lg,
      minHeight: MEMORABLE_CARD_HEIGHT,
      overflow: 'hidden',
    },
    picture: { alignItems: 'center', height: 148, justifyContent: 'center' },
    pressed: { opacity: 0.9 },
    mark: {
      alignItems: 'center',
      backgroundColor: 'rgba(0, 0, 0, 0.55)',
      borderRadius: MARK / 2,
      height: MARK,
      justifyContent: 'center',
      width: MARK,
    },
    texts: { flex: 1, gap: 2, paddingHorizontal: 12, paddingTop: 8 },
    title: { lineHeight: h4.fontSize * 1.25, textAlign: 'left' },
    date: { flexShrink: 0, opacity: 0.62, textAlign: 'left' },
    buttons: { gap: 6, padding: 12 },
  }),
}));
