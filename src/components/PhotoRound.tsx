import { StyleSheet, View } from 'react-native';
import { Text } from '@/platform/Text';
import { Image, type ImageProps } from './images/Image';
import { toCacheSource } from './images/sources';

type PhotoRoundProps = { name?: string; source?: ImageProps['source']; size: number };

/** The photo of a user or a boxer; the first letter of the name without one. */
export function PhotoRound({ name, source, size }: PhotoRoundProps) {
  if (toCacheSource(source) !== undefined) {
    return <Image source={source} style={{ borderRadius: 1000, height: size, width: size }} />;
  }
  const [letter = 'A'] = name ?? '';
  return (
    <View style={[styles.disc, { height: size, width: size }]}>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.letter, { fontSize: Math.round(size * 0.52) }]}>
        {letter.toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: {
    alignItems: 'center',
    backgroundColor: '#000',
    borderRadius: 1000,
    justifyContent: 'center',
    overflow: 'hidden',
  },
  // The font's own line height leaves room for accents.
  letter: { color: '#fff', fontWeight: '600', includeFontPadding: false, textAlign: 'center' },
});
