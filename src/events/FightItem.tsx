import { StyleSheet, View } from 'react-native';
import { ImageWithData } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useIsTextLarge, useLines } from '@/core/hooks';
import { dateFormat } from '@/core/utils';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { useTextsThemeStyles } from '@/theme/styles';
import { H2, H3 } from '@/theme/texts';
import { ChatButton, ReminderButton, ShareButton } from './cards/EventButtons';
import { useDateText } from './eventTexts';
import { FightNetwork } from './FightNetwork';
import {
  FIGHT_ITEM_HEIGHT,
  FIGHT_ITEM_HEIGHT_COMPACT,
  FIGHT_ITEM_IMAGE_SIZE,
  FIGHT_ITEM_IMAGE_SIZE_COMPACT,
  FIGHT_ITEM_MARGIN_HORIZONTAL,
  FIGHT_ITEM_MARGIN_VERTICAL,
} from './layout';
import { memoCard, type EventCardProps } from './cards/memoCard';
import { useControlsList } from './useControlsList';
import { FightIconText } from './FightIconText';
import { FightLive } from './FightLive';
import { FightPostponed } from './list/FightPostponed';

type FightItemProps = EventCardProps & { buttonsVisible?: boolean; compact?: boolean };

/** An event in the lists of other screens: a bar's, or those of related events. */
export const FightItem = memoCard(function FightItem({
  fight,
  onPress,
  style,
  buttonsVisible = true,
  compact = false,
}: FightItemProps) {
  const controls = useControlsList(fight);
  const styles = useThemeStyles(themeStyles);
  const when = useDateText(dateFormat, fight.start_at);
  const { title, location, image_data: picture, postponed } = fight;
  const { isEventNow } = controls;
  const titleLines = useLines(1);
  // In the narrow display face the pill of a postponed event is no wider than the small picture.
  const isTextLarge = useIsTextLarge();
  const { h5 } = useTextsThemeStyles();
  const isPillWide = isTextLarge || !h5.fontFamily;

  const height = compact ? FIGHT_ITEM_HEIGHT_COMPACT : FIGHT_ITEM_HEIGHT;
  const side = compact ? FIGHT_ITEM_IMAGE_SIZE_COMPACT : FIGHT_ITEM_IMAGE_SIZE;
  const buttonSize = compact ? 32 : 40;
  const factStyle = compact && styles.factCompact;
  const gap = compact ? styles.closeLines : styles.lines;
  const titleInset = [
    postponed === 1 && (picture ? compact && isPillWide && styles.nearPostponed : styles.besidePostponed),
    isEventNow && !picture && styles.besideLive,
  ];

  return (
    <PressableCard
      opacity={0.8}
      onPress={() => onPress?.(fight)}
      style={[styles.card, { minHeight: height }, isEventNow && styles.live, style]}
    >
      {picture ? (
        <View style={[styles.picture, { width: side, height: side }]}>
          <ImageWithData
            source={{ type: 'thumb_src', image_data: picture }}
            contentFit="cover"
            contentPosition="top"
            style={styles.fill}
          />
          {isEventNow ? <FightLive isImage style={postponed === 1 && styles.belowPostponed} /> : null}
        </View>
      ) : null}
      <View style={[styles.facts, gap, { minHeight: side }]}>
        <CardButton testID="fight_item" style={gap}>
          {compact ? (
            <H3 numberOfLines={titleLines} style={[styles.titleCompact, titleInset]}>
              {title}
            </H3>
          ) : (
            <H2 numberOfLines={titleLines} style={[styles.title, titleInset]}>
              {title}
            </H2>
          )}
          <FightIconText Icon={icons.Pin} text={location} styleText={factStyle} />
          <FightIconText
            Icon={icons.Calendar}
            text={when}
            adjustsFontSizeToFit
            minimumFontScale={0.7}
            styleText={factStyle}
          />
        </CardButton>
        <View style={styles.bottom}>
          <FightNetwork networks={fight.networks} main_network_id={fight.main_network_id} />
          {buttonsVisible ? (
            <View style={styles.buttons}>
              <ChatButton controls={controls} size={buttonSize} />
              <ShareButton controls={controls} size={buttonSize} />
              <ReminderButton controls={controls} size={buttonSize} />
            </View>
          ) : null}
        </View>
      </View>
      {isEventNow && !picture ? <FightLive /> : null}
      {postponed === 1 ? <FightPostponed /> : null}
    </PressableCard>
  );
});

const themeStyles = createThemeStyles(({ background2, fights, radius, space }, { h2 }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      marginHorizontal: FIGHT_ITEM_MARGIN_HORIZONTAL,
      marginBottom: FIGHT_ITEM_MARGIN_VERTICAL,
      padding: 8,
      borderRadius: radius.xl,
      borderWidth: 2,
      borderColor: 'transparent',
      backgroundColor: background2,
    },
    live: { borderColor: fights.section.item.live.border },
    picture: { marginRight: 10, borderRadius: radius.md, overflow: 'hidden' },
    fill: { width: '100%', height: '100%' },
    facts: { flex: 1, minWidth: 0 },
    lines: { gap: space.sm },
    closeLines: { gap: space.xs },
    title: { lineHeight: h2.fontSize + 2 },
    titleCompact: { fontSize: 15, lineHeight: 18 },
    // The pills lie over the corners of the card.
    besidePostponed: { paddingLeft: 112 },
    nearPostponed: { paddingLeft: 12 },
    besideLive: { paddingRight: 52 },
    belowPostponed: { bottom: 4, top: 'auto' },
    factCompact: { fontSize: 12 },
    bottom: { flex: 1, flexDirection: 'row', alignItems: 'flex-end' },
    buttons: { flexDirection: 'row', gap: 6, marginLeft: 'auto' },
  }),
);
