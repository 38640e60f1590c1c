import { StyleSheet } from 'react-native';
import { Image, NoPicture } from '@/components/images';
import { icons } from '@/theme/icons';

/** Fills its place with what is sold, or with a bag. */
export const ProductPicture = ({ uri }: { uri?: string | null }) =>
  uri ? <Image source={{ uri }} contentFit="cover" style={StyleSheet.absoluteFill} /> : <NoPicture Icon={icons.Shop} />;
