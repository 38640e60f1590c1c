import { StyleSheet, View } from 'react-native';
import { useCardWidth } from '@/components/Card';
import { NoPortrait } from '@/components/images';
import { PhotoRound } from '@/components/PhotoRound';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { H1, H4, SmallText, useWholeWordSize } from '@/theme/texts';
import { MIDDLE_WIDTH } from './layout';
import { usePointColours } from './usePointColours';

type BoxersScoreHeaderProps = {
  firstBoxerName: string;
  firstBoxerScore: number;
  firstBoxerPhoto?: string | null;
  secondBoxerName: string;
  secondBoxerScore: number;
  secondBoxerPhoto?: string | null;
  activeRowsCount: number;
  /** Of how many rounds. */
  maxValue: number;
};

/** Who leads, and after how many rounds. */
export function BoxersScoreHeader({ activeRowsCount, maxValue, ...boxers }: BoxersScoreHeaderProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const width = (useCardWidth() - MIDDLE_WIDTH) / 2 - THEME_SPACE.xl;
  const names = [boxers.firstBoxerName, boxers.secondBoxerName];
  const nameSize = useWholeWordSize(names, { preset: 'h4', width, lines: true });
  return (
    <View {...testBox('boxers_container')} style={styles.row}>
      <BoxerScore
        id="firstBoxer"
        name={boxers.firstBoxerName}
        photo={boxers.firstBoxerPhoto}
        score={boxers.firstBoxerScore}
        other={boxers.secondBoxerScore}
        nameSize={nameSize}
      />
      <View style={styles.middle}>
        <H4 style={styles.versus}>{t('boxersCompareTable.vs')}</H4>
        <SmallText style={styles.rounds}>{`${activeRowsCount} / ${maxValue}`}</SmallText>
      </View>
      <BoxerScore
        id="secondBoxer"
        name={boxers.secondBoxerName}
        photo={boxers.secondBoxerPhoto}
        score={boxers.secondBoxerScore}
        other={boxers.firstBoxerScore}
        nameSize={nameSize}
      />
    </View>
  );
}

type BoxerScoreProps = {
  id: string;
  name: string;
  nameSize: number;
  photo?: string | null;
  score: number;
  other: number;
};

function BoxerScore({ id, name, nameSize, photo, score, other }: BoxerScoreProps) {
  const styles = useThemeStyles(themeStyles);
  const colours = usePointColours();
  const { text, ground } = score >= other ? colours.ahead : colours.behind;
  return (
    <View style={styles.side}>
      <PhotoRound name={id} size={40} source={{ uri: photo ?? undefined }} standIn={<NoPortrait />} />
      <H4 numberOfLines={1} style={[styles.name, { fontSize: nameSize }]}>
        {name}
      </H4>
      <View style={[styles.ground, score > 0 && ground]}>
        <H1 testID={`${id}_score`} style={[styles.score, text]}>
          {score > 0 ? score : '-'}
        </H1>
      </View>
    </View>
  );
}

const themeStyles = createThemeStyles(({ radius, space }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center' },
    side: { flex: 1, minWidth: 0, alignItems: 'center', gap: space.sm },
    name: { textAlign: 'center', width: '100%' },
    ground: { minWidth: 88, alignItems: 'center', paddingHorizontal: space.md, borderRadius: radius.lg },
    score: { fontSize: 42, lineHeight: 50, fontVariant: ['tabular-nums'] },
    middle: { width: MIDDLE_WIDTH, alignItems: 'center', gap: space.sm },
    versus: { opacity: 0.5 },
    // Wider than the middle when it must be, so that it stays in one line.
    rounds: { width: 80, marginHorizontal: -20, textAlign: 'center', opacity: 0.6, fontVariant: ['tabular-nums'] },
  }),
);
