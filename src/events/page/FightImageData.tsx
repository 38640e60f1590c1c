import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { ImageWithData } from '@/components/images';
import { Skeleton } from '@/components/skeletons';
import type { ImageData } from '@/services/records';
import { testID } from '@/theme';
import { FightLive } from '../list/FightLive';

type FightImageDataProps = { image_data?: ImageData | null; isEventNow: boolean; loading: boolean; cardTop?: boolean };

/** The event's poster. */
export function FightImageData({ image_data, isEventNow, loading, cardTop }: FightImageDataProps) {
  if (!image_data) return loading ? <Skeleton alt height={400} pt={16} pb={8} px={16} rx={16} /> : null;
  return (
    <Card {...testID('fight_image')} cardTop={cardTop} style={styles.card}>
      <ImageWithData source={{ type: 'src', image_data }} placeholder={{ uri: image_data.thumb_src }} style={styles.poster} />
      {isEventNow ? <FightLive {...testID('fight_live_indicator', 'LIVE')} isImage type="big" /> : null}
    </Card>
  );
}

const styles = StyleSheet.create({ card: { padding: 0 }, poster: { width: '100%' } });
