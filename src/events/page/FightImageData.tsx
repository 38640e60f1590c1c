/*
 * Heads the event page with the poster and lays the state pills over it. Without a poster the
 * pills stand above a skeleton while loading, and above a card with the event's name afterwards.
 */
import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { HeroImage, HeroSkeleton } from '@/components/HeroImage';
import type { ImageData } from '@/services/records';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { H2 } from '@/theme/texts';
import { EventPills } from './EventPills';

type FightImageDataProps = {
  image_data?: ImageData | null;
  title: string;
  isEventNow: boolean;
  isPostponed: boolean;
  loading: boolean;
};

/**
 * Given to both the poster and the skeleton, so the two start from the same proportions.
 */
const POSTER_RATIO = 0.8;

/** The event's poster with its state; an event without one has its name there. */
export function FightImageData({ image_data, title, isEventNow, isPostponed, loading }: FightImageDataProps) {
  const pills = { isEventNow, isPostponed };
  if (image_data) {
    return (
      <HeroImage {...testBox('fight_image', title)} image_data={image_data} title={title} usualRatio={POSTER_RATIO}>
        <EventPills {...pills} style={styles.over} />
      </HeroImage>
    );
  }
  // The name waits until loading is over, because a poster may still arrive and take its place; an
  // empty title gets no card.
  return (
    <>
      <EventPills {...pills} style={styles.above} />
      {loading ? <HeroSkeleton usualRatio={POSTER_RATIO} /> : null}
      {title && !loading ? (
        <Card {...testBox('fight_image', title)} cardTop>
          <H2 style={styles.name}>{title}</H2>
        </Card>
      ) : null}
    </>
  );
}

const styles = StyleSheet.create({
  above: { justifyContent: 'center', marginTop: THEME_SPACE.xl },
  over: { left: THEME_SPACE.md, position: 'absolute', top: THEME_SPACE.md },
  name: { textAlign: 'center' },
});
