import type { ImageSourcePropType } from 'react-native';

import BoxerImg from '../../assets/BoxerImg.png';
import Logo from '../../assets/logo.png';
import Scorecard from '../../assets/Scorecard.png';
import Strovik from '../../assets/Strovik.png';

export { icons } from './icons';

/** The app's pictures. */
export const assets = { BoxerImg, Logo, Scorecard, Strovik } satisfies Record<string, ImageSourcePropType>;
