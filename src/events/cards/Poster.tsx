import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ReactNode } from 'react';
import { Image } from '@/components/images';
import type { FightEvent } from '@/services/records';
import { useTheme } from '@/theme';
import { posterOf } from '../eventTexts';

type PosterProps = { fight: FightEvent; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** The event's picture in its frame; without one, the frame alone. */
export function Poster({ fight, style, children }: PosterProps) {
  const { background3 } = useTheme().theme;
  const uri = posterOf(fight);
  return (
    <View style={[styles.frame, { backgroundColor: background3 }, style]}>
      {uri && (
        <Image
          source={{ uri }}
          recyclingKey={uri}
          contentFit="cover"
          contentPosition="top"
          style={StyleSheet.absoluteFill}
        />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
