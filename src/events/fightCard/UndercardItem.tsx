/*
 * Draws one bout from top to bottom: its status, the two boxers facing each other, the terms, and
 * the line or comparison that ends it. The parent works out a single font size from both names and
 * the card's width, then hands it to both sides so that rivals look equal. The status shows one
 * thing at a time, and a side whose boxer is known leads to that boxer's profile.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { NoPortrait } from '@/components/images';
import { PhotoRound } from '@/components/PhotoRound';
import { analytics } from '@/core/analytics';
import { useIsNarrow } from '@/core/hooks';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { formatTwoLinePersonName, preventTrailingOrphan, type TimeValue } from '@/core/utils';
import { noButton } from '@/platform/noButton';
import type { BoxerAttributes } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { H4, SmallText, useWholeWordSize } from '@/theme/texts';
import { useDateText } from '../eventTexts';
import { FightLive } from '../FightLive';
import { localizeWeightLabel } from '../localizeWeightLabel';
import { getBoxerKey } from './cardBoxers';
import { formatBoutStartTime, localizeRoundsLabel } from './labels';
import { secondaryOpacity } from './secondaryOpacity';
import { UndercardTaleOfTheTape } from './UndercardTaleOfTheTape';

/**
 * Also enters the width left for names, so a larger photo shrinks the text beside it.
 */
const PHOTO_SIZE = 40;
/** What the names leave to the card's margins and to what stands between them. */
const BESIDE_NAMES = 72;

type UndercardItemProps = {
  fighter1: string;
  fighter2: string;
  rounds: string;
  weight: string;
  /**
   * Free text from the card: a clock time is converted, other words are shown as written.
   */
  startTime?: string;
  /** Gives a bare clock time its date. */
  timeAnchor?: TimeValue;
  /**
   * Text of blanks alone counts as no result.
   */
  result?: string;
  /**
   * Takes precedence over both the result and the start time.
   */
  isLive?: boolean;
  showStartTime?: boolean;
  image1?: string;
  image2?: string;
  /** The card's last bout. */
  isLast?: boolean;
  boxer1?: BoxerAttributes;
  boxer2?: BoxerAttributes;
};

/** One bout of a fight card. */
export function UndercardItem(props: UndercardItemProps) {
  const { fighter1, fighter2, rounds, weight, image1, image2, isLast, boxer1, boxer2 } = props;
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Names would be cut on narrow phones, or smaller than their rivals'.
  const isAbove = useIsNarrow();
  // Width for one name. A card 352 wide leaves (352 - 72) / 2 = 140 for each side; a photo beside
  // the name takes another 40 and the gap, while a photo above it takes nothing.
  const room = (useCardWidth() - BESIDE_NAMES) / 2 - (isAbove ? 0 : PHOTO_SIZE + THEME_SPACE.md);
  // Must be the same formatting that Side applies when it renders, or the size would be fitted to
  // other line breaks than the ones shown.
  const names = [fighter1, fighter2].map(formatTwoLinePersonName);
  const side = { isAbove, fontSize: useWholeWordSize(names, { preset: 'h4', width: room, lines: true }) };
  // The terms hang on the weight: when it is empty, the rounds are left out as well.
  return (
    <View>
      <Status {...props} />
      <View style={styles.pair}>
        <Side {...side} name={fighter1} image={image1} boxer={boxer1} />
        <SmallText style={styles.versus}>{t('boxersCompareTable.vs')}</SmallText>
        <Side {...side} isRight name={fighter2} image={image2} boxer={boxer2} />
      </View>
      {weight ? (
        <View style={styles.terms}>
          {rounds ? <SmallText style={styles.term}>{localizeRoundsLabel(rounds, t)}</SmallText> : null}
          <SmallText style={styles.term}>{localizeWeightLabel(weight, t)}</SmallText>
        </View>
      ) : null}
      <UndercardTaleOfTheTape fighter1={fighter1} fighter2={fighter2} boxer1={boxer1} boxer2={boxer2} isLast={isLast} />
    </View>
  );
}

/** When the bout begins, that it runs, or how it ended. */
function Status({ startTime, timeAnchor, result, isLive, showStartTime = true }: UndercardItemProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Runs before the returns below because hooks must be called in the same order on every render.
  // A missing note becomes an empty string, which later counts as no start.
  const start = useDateText((note) => formatBoutStartTime(note, timeAnchor) ?? '', startTime);
  const outcome = result?.trim();
  // The order of these checks is the priority: a running bout that already carries a result still
  // shows as live, and a result hides the start time.
  if (isLive) return <FightLive inline label={t('fight.boutLive')} style={styles.status} />;
  if (outcome) {
    return (
      <SmallText numberOfLines={2} style={[styles.status, styles.result]}>
        {preventTrailingOrphan(outcome)}
      </SmallText>
    );
  }
  // Needs both a text and permission; the card withholds the latter for events that are over.
  return start && showStartTime ? (
    <View style={[styles.status, styles.begins]}>
      <SmallText style={styles.beginsAt}>{t('fight.boutBeginsAt')}</SmallText>
      <SmallText style={styles.start}>{start}</SmallText>
    </View>
  ) : null;
}

type SideProps = {
  name: string;
  fontSize: number;
  /** The photo stands above the name. */
  isAbove: boolean;
  image?: string;
  boxer?: BoxerAttributes;
  isRight?: boolean;
};

function Side({ name, fontSize, isAbove, image, boxer, isRight = false }: SideProps) {
  const styles = useThemeStyles(themeStyles);
  const navigation = useAppNavigation();
  // The id is the boxer's numeric one when it is positive, otherwise the uuid: an id of 0 with the
  // uuid "ab" opens "ab".
  const openProfile = () => {
    analytics.log('fight_undercard_boxer_tap', { name });
    navigation.navigate('BoxerProfile', { id: getBoxerKey(boxer) });
  };
  // Later styles win, so the order counts. On narrow screens stack follows rightSide and replaces
  // its reversed row with a column, and stackedName follows rightName and centres the text.
  return (
    <Pressable
      {...(boxer ? { accessibilityRole: 'button', accessibilityLabel: name } : noButton)}
      onPress={openProfile}
      style={({ pressed }) => [
        styles.side,
        isRight && styles.rightSide,
        isAbove && styles.stack,
        pressed && styles.pressed,
      ]}
    >
      <View style={styles.photo}>
        <PhotoRound name={name} size={PHOTO_SIZE} source={{ uri: image }} standIn={<NoPortrait />} />
      </View>
      <H4
        numberOfLines={2}
        style={[
          styles.name,
          { fontSize },
          isRight && styles.rightName,
          isAbove && styles.stackedName,
          boxer && styles.linkedName,
        ]}
      >
        {formatTwoLinePersonName(name)}
      </H4>
    </Pressable>
  );
}

/**
 * The pair centres its sides vertically, but a stacked side aligns itself to the top, so the
 * photos stay level when one name takes two lines and the other one. The stacked name gives up
 * flex: 1, which in a column would share out height instead of width.
 */
const themeStyles = createThemeStyles(({ boxerProfile, placeholder, space, ...theme }, { h5 }) =>
  StyleSheet.create({
    status: { marginBottom: space.lg },
    result: { ...h5, textAlign: 'center' },
    begins: { alignItems: 'baseline', flexDirection: 'row', justifyContent: 'space-between' },
    beginsAt: { opacity: secondaryOpacity(theme) },
    start: { ...h5, fontVariant: ['tabular-nums'] },
    pair: { alignItems: 'center', flexDirection: 'row', gap: 6 },
    side: { alignItems: 'center', flex: 1, flexDirection: 'row', gap: space.md },
    rightSide: { flexDirection: 'row-reverse' },
    pressed: { opacity: 0.6 },
    photo: { backgroundColor: placeholder, borderRadius: PHOTO_SIZE },
    // A long name would otherwise keep its width and push the other side away.
    name: { flex: 1, minWidth: 0 },
    rightName: { textAlign: 'right' },
    stack: { alignSelf: 'flex-start', flexDirection: 'column' },
    stackedName: { flex: 0, textAlign: 'center', width: '100%' },
    linkedName: { color: boxerProfile.linkedBoxerName },
    versus: { ...h5, opacity: secondaryOpacity(theme) },
    terms: { alignItems: 'center', marginTop: space.md },
    term: { opacity: secondaryOpacity(theme), textAlign: 'center' },
  }),
);
