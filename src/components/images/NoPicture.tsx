import { StyleSheet, View } from 'react-native';
import { opacify } from '@/theme/colour';
import { useTheme } from '@/theme/context';
import { icons, type IconComponent } from '@/theme/icons';

/** Fills the place of a picture that there isn't. */
export function NoPicture({ Icon }: { Icon: IconComponent }) {
  const { color } = useTheme().theme;
  return (
    <View style={[StyleSheet.absoluteFill, styles.place]}>
      <Icon width={36} height={36} color={color} />
    </View>
  );
}

/** Fills the place of a picture that can't be had. */
export function MissingPicture() {
  const { color } = useTheme().theme;
  return (
    // Seen on a card as well as on the ground of a page.
    <View style={[StyleSheet.absoluteFill, { backgroundColor: opacify(color, 0.07) }]}>
      <NoPicture Icon={icons.NoPicture} />
    </View>
  );
}

const styles = StyleSheet.create({ place: { alignItems: 'center', justifyContent: 'center', opacity: 0.3 } });
