import { useAtomValue } from 'jotai';
import type { ReactNode } from 'react';
import { StyleSheet, useWindowDimensions, type ViewProps } from 'react-native';
import { useAspectRatioURL } from '@/core/hooks/useAspectRatioURL';
import { isTabletState } from '@/core/shared/layout';
import type { ImageData } from '@/services/records';
import { icons } from '@/theme/icons';
import { Card, useCardWidth } from './Card';
import { Image } from './images/Image';
import { ImageWithData } from './images/ImageWithData';
import { NoPicture } from './images/NoPicture';
import { Skeleton } from './skeletons';

type HeroImageProps = Omit<ViewProps, 'children'> & {
  image_data: ImageData;
  title: string;
  /** Width by height of most such pictures: the room that one of unknown size takes until it has been measured. */
  usualRatio: number;
  /** Laid over the picture. */
  children?: ReactNode;
};

function useRatio({ src, thumb_src, width, height }: ImageData, usualRatio: number): number {
  const isKnown = Boolean(width && height);
  const measured = useAspectRatioURL(isKnown || src === thumb_src ? null : src, usualRatio);
  return isKnown ? width / height : measured;
}

function useSize(ratio: number): { height: number; isNarrow: boolean } {
  const isTablet = useAtomValue(isTabletState);
  const halfWindow = useWindowDimensions().height / 2;
  const height = useCardWidth() / ratio;
  // At its full width it would leave no room for anything else on a tablet.
  const isNarrow = isTablet && height > halfWindow;
  return { height: isNarrow ? halfWindow : height, isNarrow };
}

/** In the picture's place while nobody knows it. */
export function HeroSkeleton({ usualRatio }: Pick<HeroImageProps, 'usualRatio'>) {
  return (
    <Card cardTop style={styles.card}>
      <Skeleton alt height={useSize(usualRatio).height} rx={0} />
    </Card>
  );
}

/** The large picture at the top of a page. */
export function HeroImage({ image_data, title, usualRatio, children, style, ...props }: HeroImageProps) {
  const ratio = useRatio(image_data, usualRatio);
  const { height, isNarrow } = useSize(ratio);
  const thumb = { uri: image_data.thumb_src };
  return (
    <Card {...props} cardTop style={[styles.card, style]}>
      {isNarrow ? (
        <Image source={thumb} contentFit="cover" blurRadius={40} standIn={null} style={styles.around} />
      ) : null}
      <ImageWithData
        alt={title}
        priority="high"
        // Also when the thumbnail, which is square, has to take the picture's place.
        source={{ type: 'src', image_data: { ...image_data, width: ratio, height: 1 } }}
        // The card is its ground, also beside a narrow one.
        standIn={<NoPicture Icon={icons.NoPicture} />}
        placeholder={thumb}
        placeholderContentFit="cover"
        style={[{ aspectRatio: ratio }, isNarrow ? { height } : styles.wide]}
      />
      {children}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', padding: 0 },
  // Wider than the card, whose edge cuts the pale rim of the blur.
  around: { bottom: -40, left: -40, opacity: 0.6, position: 'absolute', right: -40, top: -40 },
  wide: { width: '100%' },
});
