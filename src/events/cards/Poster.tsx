import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ReactNode } from 'react';
import { Image, NoPicture } from '@/components/images';
import type { FightEvent } from '@/services/records';
import { icons } from '@/theme/icons';
import { posterOf } from '../eventTexts';

type PosterProps = { fight: FightEvent; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** The event's picture in its frame; without one, a glove. */
export function Poster({ fight, style, children }: PosterProps) {
  const uri = posterOf(fight);
  return (
    <View style={[styles.frame, style]}>
      {uri ? (
        <Image source={{ uri }} contentFit="cover" contentPosition="top" style={StyleSheet.absoluteFill} />
      ) : (
        <NoPicture Icon={icons.Glove} />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
