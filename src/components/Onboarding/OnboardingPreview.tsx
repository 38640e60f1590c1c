import { Image, StyleSheet, useWindowDimensions, View, type ImageSourcePropType } from 'react-native';
import { useAspectRatio } from '@/core/hooks/useAspectRatio';
import { THEME_RADIUS } from '@/theme/palette';
import AllowNotifications from './assets/AllowNotifications.png';
import EnableLocation from './assets/EnableLocation.png';
import GetStarted from './assets/GetStarted.png';
import Languages from './assets/Languages.png';

export const onboardingAssets = { Languages, GetStarted, AllowNotifications, EnableLocation };

/** The texts below need the rest of the window, and nearly all of a low one. */
const getMaxHeight = (windowHeight: number) => windowHeight * (windowHeight < 600 ? 0.25 : 0.45);

export function OnboardingPreview({ source }: { source: ImageSourcePropType }) {
  const aspectRatio = useAspectRatio(source);
  // A picture that would be higher is drawn smaller, not cut.
  const maxWidth = getMaxHeight(useWindowDimensions().height) * aspectRatio;
  return (
    <View style={[styles.frame, { aspectRatio, maxWidth }]}>
      <Image source={source} resizeMode="cover" style={styles.picture} />
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { alignSelf: 'center', width: '100%', borderRadius: THEME_RADIUS.xl, overflow: 'hidden' },
  picture: { width: '100%', height: '100%' },
});
