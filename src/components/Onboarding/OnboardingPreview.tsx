import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { Image } from '@/components/images';
import type { ImageResource } from '@/components/images/sources';
import { useAspectRatio } from '@/core/hooks/useAspectRatio';
import { THEME_RADIUS } from '@/theme/palette';
import AllowNotifications from './assets/AllowNotifications.png';
import EnableLocation from './assets/EnableLocation.png';
import GetStarted from './assets/GetStarted.png';
import Languages from './assets/Languages.png';

export const onboardingAssets = { Languages, GetStarted, AllowNotifications, EnableLocation };

/** The texts below need the rest of the window, and nearly all of a low one. */
const getMaxHeight = (windowHeight: number) => windowHeight * (windowHeight < 600 ? 0.25 : 0.45);

export function OnboardingPreview({ source }: { source: ImageResource }) {
  const aspectRatio = useAspectRatio(source);
  // A picture that would be higher is drawn smaller, not cut.
  const maxWidth = getMaxHeight(useWindowDimensions().height) * aspectRatio;
  return (
    <View style={[styles.frame, { aspectRatio, maxWidth }]}>
      <Image source={source} contentFit="cover" style={StyleSheet.absoluteFill} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignSelf: 'center', width: '100%', borderRadius: THEME_RADIUS.xl, overflow: 'hidden' },
});
