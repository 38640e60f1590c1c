/*
 * Draws a pressable row for one boxer, with a round portrait, the full name and the record of
 * bouts. The data comes straight from the post's attributes, and the caller decides what a press
 * opens.
 */
import { StyleSheet, View } from 'react-native';
import { ImageWithData } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import type { PostBoxer } from '@/services/records';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { H2, H5 } from '@/theme/texts';

type RelatedFightersProps = PostBoxer['attributes'] & { onPress: () => void };

/** A boxer whom a post names. */
export function RelatedFighters(props: RelatedFightersProps) {
  // The record reads won, lost, draw, in that order, and a missing number counts as 0: 10 wins, no
  // known losses and 1 draw give "10-0-1".
  const { image_data, first_name, last_name, won, lost, draw, onPress } = props;
  const styles = useThemeStyles(themeStyles);
  const name = `${first_name} ${last_name}`;
  return (
    <PressableCard {...testBox('related_fighter', name)} opacity={0.7} onPress={onPress} style={styles.row}>
      <View style={styles.picture}>
        <ImageWithData source={{ image_data, type: 'thumb_src' }} style={styles.portrait} />
      </View>
      <CardButton style={styles.texts}>
        <H2 numberOfLines={1} style={styles.name}>
          {name}
        </H2>
        <H5 style={styles.record}>{[won, lost, draw].map((bouts) => bouts ?? 0).join('-')}</H5>
      </CardButton>
    </PressableCard>
  );
}

/**
 * The radius of 24 is half of 48, and the hidden overflow cuts the square portrait to a circle.
 * `flex: 1` gives the texts the remaining width, so a long name is cut to its one line instead of
 * widening the row.
 */
const themeStyles = createThemeStyles(({ background3, color, space }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', gap: space.lg },
    picture: { width: 48, height: 48, borderRadius: 24, overflow: 'hidden', backgroundColor: background3 },
    portrait: { width: 48, height: 48 },
    texts: { flex: 1, gap: space.xs },
    name: { color, fontSize: 18 },
    record: { opacity: 0.8 },
  }),
);
