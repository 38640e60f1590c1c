import { StyleSheet } from 'react-native';
import { NoPicture, PictureOr } from '@/components/images';
import { icons } from '@/theme/icons';

/** Fills its place with what is sold, or with a bag. */
export const ProductPicture = ({ uri }: { uri?: string | null }) => (
  <PictureOr uri={uri} standIn={<NoPicture Icon={icons.Shop} />} style={StyleSheet.absoluteFill} />
);
