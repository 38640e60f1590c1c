import { StyleSheet } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { useIsNarrow, useIsTextLarge, useLines } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import type { FightEvent } from '@/services/records';
import { createThemeStyles, useThemeStyles } from '@/theme';
import { H3, SmallText, useWholeWordSize } from '@/theme/texts';
import { eventCardDisplaySizes } from './displaySizes';
import { pastDateLine, useDateText, whenLine } from './eventTexts';
import { useEventNetwork } from './cards/useEventNetwork';

type FightProps = { fight: FightEvent };
type LineProps = FightProps & { inNarrowCard?: boolean };

/** Narrow phones take one more, so that both boxers and the whole place can be read. */
const useCardLines = () => useLines(useIsNarrow() ? 3 : 2);

/** The title of a card that is as wide as others are, or `width`. */
export function CardTitle({ title, width }: { title: string; width?: number }) {
  const styles = useThemeStyles(themeStyles);
  const cardWidth = useCardWidth();
  // What the picture, the buttons and the margins leave.
  const room = (width ?? cardWidth) * 0.68 - 72;
  const fontSize = Math.min(styles.title.fontSize, useWholeWordSize([title], { preset: 'h3', width: room }));
  return (
    <H3 numberOfLines={useCardLines()} style={[styles.title, { fontSize }]}>
      {title}
    </H3>
  );
}

/** On narrow phones and cards a single line gets smaller rather than lose its end; large text gets a second one. */
const CardLine = ({
  text,
  lines: usualLines = 1,
  inNarrowCard,
}: {
  text: string;
  lines?: number;
  inNarrowCard?: boolean;
}) => {
  const styles = useThemeStyles(themeStyles);
  const isNarrow = useIsNarrow() || inNarrowCard;
  const lines = useIsTextLarge() ? Math.max(2, usualLines) : usualLines;
  return text ? (
    <SmallText
      numberOfLines={lines}
      adjustsFontSizeToFit={isNarrow && lines === 1}
      minimumFontScale={0.7}
      style={styles.line}
    >
      {text}
    </SmallText>
  ) : null;
};

/** When an upcoming or live event starts. */
export const WhenLine = ({ fight, inNarrowCard }: LineProps) => (
  <CardLine text={useDateText(whenLine, fight.start_at)} inNarrowCard={inNarrowCard} />
);

export const PlaceLine = ({ fight }: FightProps) => <CardLine text={fight.location} lines={useCardLines()} />;

export function HappenedOnLine({ fight }: FightProps) {
  const t = useTranslate();
  const date = useDateText(pastDateLine, fight.start_at);
  return <CardLine text={date && t('fights.past.happenedOn', { date })} lines={2} />;
}

/** "Network A +2": the main network and how many others carry the event. */
export function NetworkName({ fight, inNarrowCard }: LineProps) {
  const styles = useThemeStyles(themeStyles);
  const network = useEventNetwork(fight);
  const isNarrow = useIsNarrow() || inNarrowCard;
  if (!network) return null;
  return (
    <H3 numberOfLines={1} adjustsFontSizeToFit={isNarrow} minimumFontScale={0.7} style={styles.network}>
      {network.others ? `${network.name} +${network.others}` : network.name}
    </H3>
  );
}

const themeStyles = createThemeStyles(({ color }, _texts, language) => {
  const sizes = eventCardDisplaySizes(language);
  return StyleSheet.create({
    title: sizes.title,
    line: { color, fontSize: 13, lineHeight: 17, opacity: 0.62 },
    network: { ...sizes.network, color, fontWeight: '500', opacity: 0.55 },
  });
});
