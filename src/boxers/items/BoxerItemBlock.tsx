/*
 * Draws one boxer as a block: rank and large picture at the top, name, record, stars and buttons
 * below. It takes the same props as the phone's row and works out the rank in the same way, so
 * both show the same place for a boxer. The large picture is on the block itself, so unlike the
 * row it needs no loading ahead. The name goes through `BlockName`, because the narrow column
 * beside the buttons may have no room for a nickname.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { NoPortrait, PictureOr } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { fullUrlFromThumb } from '@/services/content/images';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H3 } from '@/theme/texts';
import { BoxerRecordBadge } from '../BoxerRecordBadge';
import { BlockName } from './BlockName';
import { BoxerButtons } from './BoxerButtons';
import type { BoxerItemProps } from './BoxerItem';
import { FanScore } from './FanScore';
import { getRankLabel } from './getRankLabel';
import { RANK_STYLE } from './layout';

/** A boxer's block in the grid of a tablet. */
export const BoxerItemBlock = memo(function BoxerItemBlock({ boxer, ranking, listPosition, onPress }: BoxerItemProps) {
  const { attributes } = boxer;
  const styles = useThemeStyles(themeStyles);
  const rank = getRankLabel(attributes, ranking, listPosition);
  // Turned into the full address only if there is one; without it `PictureOr` is given no address
  // and has `NoPortrait` to stand in.
  const picture = attributes.image_data?.src;
  // As in the row, the key on the buttons gives each boxer fresh ones when the block is reused.
  return (
    <PressableCard opacity={0.8} style={styles.block} onPress={() => onPress(boxer)}>
      <View style={styles.top}>
        {rank ? (
          <H3 numberOfLines={1} style={RANK_STYLE}>
            {rank}
          </H3>
        ) : null}
        <View style={styles.picture}>
          <PictureOr
            uri={picture && fullUrlFromThumb(picture)}
            standIn={<NoPortrait />}
            style={StyleSheet.absoluteFill}
          />
        </View>
      </View>
      <View style={styles.bottom}>
        <CardButton testID="boxer_item" style={styles.lines}>
          <BlockName boxer={attributes} />
          <BoxerRecordBadge {...attributes} />
          <FanScore boxerId={String(attributes.id)} />
        </CardButton>
        <BoxerButtons key={attributes.id} boxer={attributes} />
      </View>
    </PressableCard>
  );
});

/**
 * The picture is as high as it is wide, and a radius far beyond half its side makes it a circle;
 * `overflow` cuts the image to that shape. If a neighbour makes the block taller than its content,
 * `space-between` keeps the picture at the top and the name with the buttons at the bottom.
 */
const themeStyles = createThemeStyles(({ background2, background3, radius }) =>
  StyleSheet.create({
    block: {
      backgroundColor: background2,
      borderRadius: radius.xl,
      flex: 1,
      gap: 12,
      justifyContent: 'space-between',
      padding: 12,
    },
    top: { flexDirection: 'row', gap: 8 },
    picture: { aspectRatio: 1, backgroundColor: background3, borderRadius: 1000, flex: 1, overflow: 'hidden' },
    bottom: { alignItems: 'flex-end', flexDirection: 'row', gap: 8 },
    lines: { flex: 1, gap: 6 },
  }),
);
