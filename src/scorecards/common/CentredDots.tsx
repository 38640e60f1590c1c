import { StyleSheet } from 'react-native';
import Animated, { FadeIn } from 'react-native-reanimated';
import { ProcessingDots } from '@/components/processing';
import { Styles } from '@/theme';

/** What loads quickly needs no dots. */
const whenSlow = FadeIn.delay(300);

/** In the middle of a screen whose content is on its way. */
export function CentredDots() {
  return (
    <Animated.View entering={whenSlow} style={[Styles.center, styles.place]}>
      <ProcessingDots />
    </Animated.View>
  );
}

const styles = StyleSheet.create({ place: { flex: 1 } });
