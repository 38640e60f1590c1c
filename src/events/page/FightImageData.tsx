import { useAtomValue } from 'jotai';
import { StyleSheet, useWindowDimensions } from 'react-native';
import { Card, useCardWidth } from '@/components/Card';
import { Image, ImageWithData } from '@/components/images';
import { Skeleton } from '@/components/skeletons';
import { useAspectRatioURL } from '@/core/hooks';
import { isTabletState } from '@/core/shared/layout';
import type { ImageData } from '@/services/records';
import { testID, useTheme } from '@/theme';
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

/** Width by height of most posters: the room that one of unknown size takes until it has been measured. */
const USUAL_RATIO = 0.8;

function usePosterRatio({ src, thumb_src, width, height }: ImageData): number {
  const isKnown = Boolean(width && height);
  const measured = useAspectRatioURL(isKnown || src === thumb_src ? null : src, USUAL_RATIO);
  return isKnown ? width / height : measured;
}

/** The event's poster with its state; an event without one has its name there. */
export function FightImageData({ image_data, title, isEventNow, isPostponed, loading }: FightImageDataProps) {
  const pills = { isEventNow, isPostponed };
  if (image_data) return <Poster image_data={image_data} title={title} {...pills} />;
  return (
    <>
      <EventPills {...pills} style={styles.above} />
      {loading ? <Skeleton alt height={400} pt={16} pb={8} px={16} rx={16} /> : null}
      {title && !loading ? (
        <Card {...testID('fight_image', title)} cardTop>
          <H2 style={styles.name}>{title}</H2>
        </Card>
      ) : null}
    </>
  );
}

type PosterProps = Omit<FightImageDataProps, 'loading'> & { image_data: ImageData };

function Poster({ image_data, title, ...pills }: PosterProps) {
  const { background3 } = useTheme().theme;
  const isTablet = useAtomValue(isTabletState);
  const halfWindow = useWindowDimensions().height / 2;
  const cardWidth = useCardWidth();
  const ratio = usePosterRatio(image_data);
  // At its full width it would leave no room for anything else on a tablet.
  const isNarrow = isTablet && cardWidth / ratio > halfWindow;
  const thumb = { uri: image_data.thumb_src };
  return (
    <Card {...testID('fight_image', title)} cardTop style={[styles.card, { backgroundColor: background3 }]}>
      {isNarrow ? <Image source={thumb} contentFit="cover" blurRadius={40} style={styles.around} /> : null}
      <ImageWithData
        alt={title}
        // Also when the thumbnail, which is square, has to take the poster's place.
        source={{ type: 'src', image_data: { ...image_data, width: ratio, height: 1 } }}
        placeholder={thumb}
        placeholderContentFit="cover"
        style={[{ aspectRatio: ratio }, isNarrow ? { height: halfWindow } : styles.wide]}
      />
      <EventPills {...pills} style={styles.over} />
    </Card>
  );
}

const styles = StyleSheet.create({
  above: { justifyContent: 'center', marginTop: THEME_SPACE.xl },
  over: { left: THEME_SPACE.md, position: 'absolute', top: THEME_SPACE.md },
  card: { alignItems: 'center', padding: 0 },
  // Wider than the card, whose edge cuts the pale rim of the blur.
  around: { bottom: -40, left: -40, opacity: 0.6, position: 'absolute', right: -40, top: -40 },
  wide: { width: '100%' },
  name: { textAlign: 'center' },
});
