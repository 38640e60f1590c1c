import { StyleSheet } from 'react-native';
import { assets } from '@/theme/assets';
import { Image } from './Image';

/** Fills the place of a boxer's picture that there isn't. */
export const NoPortrait = () => <Image source={assets.BoxerImg} contentFit="cover" style={StyleSheet.absoluteFill} />;
