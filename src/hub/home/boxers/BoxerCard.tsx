/*
 * Shows one boxer as a pressable card: portrait, name, record, next fight and date. The data comes
 * ready-made from `loadSoonBoxers`, and the card does no loading of records itself. Its width
 * follows the system's font scale, while the name and the date shrink to fit their line.
 */
import { memo } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { BoxerRecordBadge } from '@/boxers/BoxerRecordBadge';
import { NoPortrait, PictureOr } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useLines } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { eventCardDisplaySizes } from '@/events/displaySizes';
import { pastDateLine, useDateText } from '@/events/eventTexts';
import { FightIconText } from '@/events/FightIconText';
import { fullUrlFromThumb } from '@/services/api';
import type { BoxerAttributes } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H3, SmallText } from '@/theme/texts';
import type { SoonBoxer } from './loadSoonBoxers';

/**
 * The width at font scale 1 and the least that a card gets: a scale of 1.5 gives 222, one of 0.85
 * still 148. `HomeBoxers` divides by it to count the cards that fit.
 */
export const BOXER_CARD_WIDTH = 148;

/**
 * The card hands its `boxer` back to `onPress`, so one handler can serve the whole rail.
 */
type BoxerCardProps = SoonBoxer & { onPress: (boxer: BoxerAttributes) => void };

/** Who fights next, and where. */
export const BoxerCard = memo(function BoxerCard({ boxer, fightTitle, start_at, onPress }: BoxerCardProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const date = useDateText(pastDateLine, start_at);
  // It grows with its texts.
  const width = BOXER_CARD_WIDTH * Math.max(1, useWindowDimensions().fontScale);
  const fightLines = useLines(2);
  // `||` passes over an empty `src` to the thumb. With neither, `fullUrlFromThumb` isn't called.
  const portrait = boxer.image_data?.src || boxer.image_data?.thumb_src;
  // `trim` drops the space that is left when one of the names is empty.
  const name = `${boxer.first_name} ${boxer.last_name}`.trim();
  return (
    <PressableCard {...testBox('home_boxer', name)} onPress={() => onPress(boxer)} style={[styles.card, { width }]}>
      <View style={styles.photo}>
        <PictureOr
          uri={portrait && fullUrlFromThumb(portrait)}
          other={boxer.image_data?.thumb_src}
          standIn={<NoPortrait />}
          priority="high"
          contentPosition="top"
          style={StyleSheet.absoluteFill}
        />
      </View>
      <CardButton style={styles.texts}>
        <H3 numberOfLines={1} adjustsFontSizeToFit minimumFontScale={0.75} style={styles.name}>
          {name}
        </H3>
        <BoxerRecordBadge won={boxer.won} lost={boxer.lost} draw={boxer.draw} />
        <View style={styles.event}>
          {fightTitle ? (
            <>
              <SmallText numberOfLines={1} style={styles.label}>
                {t('home.nextEvent')}
              </SmallText>
              <FightIconText Icon={icons.Glove} text={fightTitle} numberOfLines={fightLines} />
            </>
          ) : null}
          <FightIconText Icon={icons.Calendar} text={date} adjustsFontSizeToFit minimumFontScale={0.8} />
        </View>
      </CardButton>
    </PressableCard>
  );
});

/**
 * The picture fills its box absolutely and gives it no height, so the box needs the ratio: 148
 * wide makes it about 197 high. In `name`, `lineHeight` has to follow the spread to win over a
 * value from there.
 */
const themeStyles = createThemeStyles(({ background2, radius }, _texts, language) =>
  StyleSheet.create({
    card: { gap: 6 },
    texts: { gap: 6 },
    photo: { aspectRatio: 3 / 4, backgroundColor: background2, borderRadius: radius.lg, overflow: 'hidden' },
    name: { ...eventCardDisplaySizes(language).title, lineHeight: 23, textAlign: 'left' },
    event: { gap: 2 },
    label: { fontSize: 12, opacity: 0.5, textAlign: 'left' },
  }),
);
