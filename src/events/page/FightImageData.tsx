import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { ImageWithData } from '@/components/images';
import { Skeleton } from '@/components/skeletons';
import { useAspectRatioURL } from '@/core/hooks';
import type { ImageData } from '@/services/records';
import { testID, useTheme } from '@/theme';
import { H2 } from '@/theme/texts';
import { FightLive } from '../list/FightLive';

type FightImageDataProps = {
  image_data?: ImageData | null;
  title: string;
  isEventNow: boolean;
  loading: boolean;
  cardTop?: boolean;
};

/** Width by height of most posters: the room that one of unknown size takes until it has been measured. */
const USUAL_RATIO = 0.8;

function useSizedPoster(poster: ImageData | null | undefined): ImageData | null | undefined {
  const isMeasured = poster && !(poster.width && poster.height) && poster.src !== poster.thumb_src;
  const ratio = useAspectRatioURL(isMeasured ? poster.src : null, USUAL_RATIO);
  return !poster || (poster.width && poster.height) ? poster : { ...poster, width: ratio, height: 1 };
}

/** The event's poster; an event without one has its name there. */
export function FightImageData({ image_data: poster, title, isEventNow, loading, cardTop }: FightImageDataProps) {
  const { background3 } = useTheme().theme;
  const image_data = useSizedPoster(poster);
  if (!image_data && loading) return <Skeleton alt height={400} pt={16} pb={8} px={16} rx={16} />;
  if (!image_data) {
    return title ? (
      <Card {...testID('fight_image', title)} cardTop={cardTop}>
        <H2 style={styles.name}>{title}</H2>
      </Card>
    ) : null;
  }
  // Also when the thumbnail, which is square, has to take the poster's place.
  const aspectRatio = image_data.width / image_data.height;
  return (
    <Card {...testID('fight_image')} cardTop={cardTop} style={styles.card}>
      <ImageWithData
        source={{ type: 'src', image_data }}
        placeholder={{ uri: image_data.thumb_src }}
        placeholderContentFit="cover"
        style={[styles.poster, { aspectRatio, backgroundColor: background3 }]}
      />
      {isEventNow ? <FightLive {...testID('fight_live_indicator', 'LIVE')} isImage type="big" /> : null}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { padding: 0 }, poster: { width: '100%' }, name: { textAlign: 'center' } });
