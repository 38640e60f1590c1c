import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { NoPicture, PictureOr } from '@/components/images';
import { CardButton, PressableCard } from '@/components/PressableCard';
import { useLines } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { dateFormat } from '@/core/utils';
import { useDateText } from '@/events/eventTexts';
import { FightIconText } from '@/events/FightIconText';
import { FightNetwork } from '@/events/FightNetwork';
import {
  FIGHT_ITEM_HEIGHT,
  FIGHT_ITEM_IMAGE_SIZE,
  FIGHT_ITEM_MARGIN_HORIZONTAL,
  FIGHT_ITEM_MARGIN_VERTICAL,
} from '@/events/layout';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H2, useWholeWordSize } from '@/theme/texts';
import type { ScorecardListItem } from './scorecardRecord';

type ScorecardRowProps = {
  scorecard: ScorecardListItem;
  onPress: (scorecard: ScorecardListItem) => void;
  testID?: string;
  /** A card of its own unless changed. */
  style?: StyleProp<ViewStyle>;
};

/** The picture and the margins, also those of a profile. */
const BESIDE_TITLE = FIGHT_ITEM_IMAGE_SIZE + 42;

const dateLine = (time: number): string => (time ? dateFormat(time) : '');

/** The event that somebody scored, in the shape of the cards in the calendar. */
export function ScorecardRow({ scorecard, onPress, testID = 'scorecard_row', style }: ScorecardRowProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const { event_img, event_title, event_location, event_date, event_main_alias, event_networks } = scorecard;
  const when = useDateText(dateLine, event_date);
  const title = event_title || t('userProfile.scorecardUntitled');
  const titleLines = useLines(2);
  const fontSize = useWholeWordSize([title], { preset: 'h2', width: useCardWidth() - BESIDE_TITLE });
  return (
    <PressableCard opacity={0.8} onPress={() => onPress(scorecard)} style={[styles.card, style]}>
      <View style={styles.picture}>
        <PictureOr uri={event_img} standIn={<NoPicture Icon={icons.Glove} />} style={styles.fill} />
      </View>
      <View style={styles.facts}>
        <CardButton testID={testID} style={styles.lines}>
          <H2 numberOfLines={titleLines} style={[styles.title, { fontSize }]}>
            {title}
          </H2>
          <FightIconText Icon={icons.Pin} text={event_location} />
          <FightIconText Icon={icons.Calendar} text={when} adjustsFontSizeToFit minimumFontScale={0.7} />
        </CardButton>
        {event_networks ? (
          <View style={styles.bottom}>
            <FightNetwork networks={event_networks} main_network_id={event_main_alias} />
          </View>
        ) : null}
      </View>
    </PressableCard>
  );
}

const themeStyles = createThemeStyles(({ background2, background3, radius, space }, { h2 }) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      minHeight: FIGHT_ITEM_HEIGHT,
      marginHorizontal: FIGHT_ITEM_MARGIN_HORIZONTAL,
      marginVertical: FIGHT_ITEM_MARGIN_VERTICAL,
      paddingHorizontal: 10,
      paddingVertical: 8,
      borderRadius: radius.xl,
      backgroundColor: background2,
    },
    picture: {
      width: FIGHT_ITEM_IMAGE_SIZE,
      height: FIGHT_ITEM_IMAGE_SIZE,
      marginRight: 10,
      borderRadius: radius.md,
      overflow: 'hidden',
      backgroundColor: background3,
    },
    fill: { width: '100%', height: '100%' },
    facts: { flex: 1, minWidth: 0, minHeight: FIGHT_ITEM_IMAGE_SIZE },
    lines: { gap: space.sm },
    title: { lineHeight: h2.fontSize + 2 },
    bottom: { flex: 1, flexDirection: 'row', alignItems: 'flex-end' },
  }),
);
