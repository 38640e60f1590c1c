/*
 * Draws an event as a large pressable tile: the picture on top, then title, place, start and
 * network, with the share and reminder buttons laid over the top right corner. One controls object
 * from useControlsList feeds both the live look (border and pill) and the buttons. The buttons are
 * keyed by the event's id, so a tile that is reused for another event mounts fresh ones.
 */
import { StyleSheet, View } from 'react-native';
import { Image } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { dateFormat } from '@/core/utils';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H2 } from '@/theme/texts';
import { FightIconText } from '../FightIconText';
import { FightLive } from '../FightLive';
import { ReminderButton, ShareButton } from './EventButtons';
import { useDateText } from '../eventTexts';
import { FightNetwork } from '../FightNetwork';
import {
  FIGHT_BLOCK_HEIGHT,
  FIGHT_BLOCK_IMAGE_HEIGHT,
  FIGHT_BLOCK_INFO_HEIGHT,
  FIGHT_BLOCK_MARGIN_VERTICAL,
  FIGHT_BLOCK_MAX_WIDTH,
} from '../layout';
import { memoCard, type EventCardProps } from './memoCard';
import { useControlsList } from '../useControlsList';

/**
 * Sets the size of both buttons and the room kept free for them beside the title: 2 * 40 + 24 =
 * 104 of padding, on top of that of the content. The buttons reach 24 + 40 + 6 + 40 = 110 in from
 * the tile's edge, so a third button or a wider gap needs a new sum in besideButtons.
 */
const BUTTON_SIZE = 40;

/** The large tile of the tablet grid. */
export const FightBlock = memoCard(function FightBlock({ fight, onPress, style }: EventCardProps) {
  const styles = useThemeStyles(themeStyles);
  const controls = useControlsList(fight);
  // memoCard holds the tile back while the record is the same, so the text comes from a hook that
  // can redraw it when the language or the clock changes.
  const start = useDateText(dateFormat, fight.start_at);
  // Takes src and not the thumbnail that posterOf prefers. Without image_data the picture box is
  // left out and the texts move up beside the buttons.
  const uri = fight.image_data?.src;
  return (
    <PressableCard
      opacity={0.8}
      onPress={() => onPress?.(fight)}
      style={[styles.block, controls.isEventNow && styles.live, style]}
    >
      <View style={styles.content}>
        {uri && (
          <View style={styles.picture}>
            <Image source={{ uri }} contentFit="cover" contentPosition="top" style={StyleSheet.absoluteFill} />
          </View>
        )}
        <CardButton testID="event_block" style={[styles.texts, !uri && styles.besideButtons]}>
          <H2 numberOfLines={1} style={styles.title}>
            {fight.title}
          </H2>
          <FightIconText Icon={icons.Pin} text={fight.location} />
          <View style={styles.space} />
          <View style={styles.row}>
            <FightIconText Icon={icons.Calendar} text={start} />
            <FightNetwork networks={fight.networks} main_network_id={fight.main_network_id} style={styles.network} />
          </View>
          <View style={styles.space} />
        </CardButton>
      </View>
      {controls.isEventNow && <FightLive isImage style={styles.livePill} />}
      <View key={fight.id} style={styles.buttons}>
        <ShareButton controls={controls} size={BUTTON_SIZE} />
        <ReminderButton controls={controls} size={BUTTON_SIZE} />
      </View>
    </PressableCard>
  );
});

/**
 * The border is 2 wide at all times and merely transparent, so an event that goes live changes its
 * colour without shifting the content. The live style has to follow block in the style list to
 * win.
 */
const themeStyles = createThemeStyles(({ background2, fights, radius, space }) =>
  StyleSheet.create({
    block: {
      alignSelf: 'center',
      backgroundColor: background2,
      borderColor: 'transparent',
      borderRadius: radius.lg,
      borderWidth: 2,
      height: FIGHT_BLOCK_HEIGHT,
      marginVertical: FIGHT_BLOCK_MARGIN_VERTICAL,
      maxWidth: FIGHT_BLOCK_MAX_WIDTH,
      width: '100%',
    },
    live: { borderColor: fights.section.item.live.border },
    content: { flex: 1, padding: radius.lg },
    picture: { borderRadius: radius.md, flex: 1, maxHeight: FIGHT_BLOCK_IMAGE_HEIGHT, overflow: 'hidden' },
    texts: { height: FIGHT_BLOCK_INFO_HEIGHT, marginTop: space.lg },
    // Without a picture the buttons lie beside the title.
    besideButtons: { paddingRight: 2 * BUTTON_SIZE + 24 },
    title: { lineHeight: 28 },
    space: { height: 4 },
    row: { alignItems: 'center', flexDirection: 'row', gap: 6 },
    network: { flexBasis: 'auto', flexGrow: 0, flexShrink: 1 },
    livePill: { left: 24, top: 24 },
    buttons: { flexDirection: 'row', gap: 6, position: 'absolute', right: 24, top: 24 },
  }),
);
