import type { ReactElement } from 'react';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/platform/Text';
import { Image, type ImageProps } from './images/Image';
import { toCacheSource } from './images/sources';

type PhotoRoundProps = {
  name?: string;
  source?: ImageProps['source'];
  size: number;
  /** Fills the place of a photo that there isn't; otherwise that is the first letter of the name. */
  standIn?: ReactElement;
};

/** The photo of a user or a boxer. */
export function PhotoRound({ name, source, size, standIn = <Letter name={name} size={size} /> }: PhotoRoundProps) {
  const round = { borderRadius: 1000, height: size, width: size };
  if (toCacheSource(source) === undefined) return <View style={[styles.disc, round]}>{standIn}</View>;
  return <Image source={source} standIn={standIn} style={round} />;
}

function Letter({ name, size }: Pick<PhotoRoundProps, 'name' | 'size'>) {
  const [letter = 'A'] = name ?? '';
  return (
    <View aria-hidden style={[StyleSheet.absoluteFill, styles.ground]}>
      <Text allowFontScaling={false} numberOfLines={1} style={[styles.letter, { fontSize: Math.round(size * 0.52) }]}>
        {letter.toUpperCase()}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  disc: { overflow: 'hidden' },
  ground: { alignItems: 'center', backgroundColor: '#000', justifyContent: 'center' },
  // The font's own line height leaves room for accents.
  letter: { color: '#fff', fontWeight: '600', includeFontPadding: false, textAlign: 'center' },
});
