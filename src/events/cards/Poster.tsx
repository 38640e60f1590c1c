/*
 * Fills a clipped frame with the event's picture, or a glove icon without one, and draws its
 * children on top. The picture is laid out absolutely and gives the frame no size, so the caller's
 * style has to.
 */
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import type { ReactNode } from 'react';
import { NoPicture, PictureOr } from '@/components/images';
import type { FightEvent } from '@/services/records';
import { icons } from '@/theme/icons';
import { posterOf } from '../eventTexts';

type PosterProps = { fight: FightEvent; style?: StyleProp<ViewStyle>; children?: ReactNode };

/** The event's picture in its frame; without one, a glove. */
export function Poster({ fight, style, children }: PosterProps) {
  return (
    <View style={[styles.frame, style]}>
      <PictureOr
        uri={posterOf(fight)}
        contentPosition="top"
        standIn={<NoPicture Icon={icons.Glove} />}
        style={StyleSheet.absoluteFill}
      />
      {children}
    </View>
  );
}

/**
 * Cuts the picture to the rounded corners that a caller may pass.
 */
const styles = StyleSheet.create({ frame: { overflow: 'hidden' } });
