import { memo } from 'react';
import { StyleSheet } from 'react-native';

import { ImageAspectRatio } from '@/components/images/ImageAspectRatio';
import type { ImageAspectRatioProps } from '@/components/images/ImageAspectRatio';

import { useTheme } from '@/theme/context';

import { BLOCK_IMG_HEIGHT } from './constants';

/** The picture of a phone block, as high as its own ratio asks for; a plain surface until it is there. */
export const BlockImage = memo(function BlockImage({ style, ...props }: ImageAspectRatioProps) {
  const backgroundColor = useTheme().theme.background3;
  return <ImageAspectRatio {...props} style={[styles.phone, { backgroundColor }, style]} />;
});

/** The picture of a tablet block, which covers a frame of one height. */
export const BlockImageTablet = memo(function BlockImageTablet({ style, ...props }: ImageAspectRatioProps) {
  return <ImageAspectRatio {...props} style={[styles.tablet, style]} />;
});

const styles = StyleSheet.create({
  phone: { marginTop: 16, borderRadius: 20, width: '100%', alignSelf: 'center' },
  tablet: {
    marginTop: 16,
    marginBottom: 6,
    borderRadius: 20,
    height: BLOCK_IMG_HEIGHT,
    width: '100%',
    maxWidth: '100%',
    alignSelf: 'center',
  },
});
