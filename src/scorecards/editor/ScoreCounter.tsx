import { useAtomValue } from 'jotai';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonRound } from '@/components/buttons';
import { useIsNarrow } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { announce } from '@/platform/announce';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { opacify } from '@/theme/colour';
import { icons } from '@/theme/icons';
import { H3, H4 } from '@/theme/texts';
import { displayLeftBoxerValuesState, displayRightBoxerValuesState, userHasInteracted } from '../state';
import { MIDDLE_WIDTH } from './layout';
import { useScoreUpdater } from './scorecardPoints';
import { usePointColours } from './usePointColours';

type ScoreCounterProps = {
  card: string;
  /** Of both boxers, for those who hear the screen. */
  names: readonly [string, string];
  maxRows: number;
  maxValue: number;
  readOnly: boolean;
};

/** A scorecard's rounds, each with the points of both boxers. */
export function ScoreCounter({ card, names, maxRows, maxValue, readOnly }: ScoreCounterProps) {
  const left = useAtomValue(displayLeftBoxerValuesState(card));
  const right = useAtomValue(displayRightBoxerValuesState(card));
  const touched = useAtomValue(userHasInteracted(card));
  return Array.from({ length: maxRows }, (_, round) => (
    <Round
      key={round}
      card={card}
      round={round}
      leftName={names[0]}
      rightName={names[1]}
      left={left[round] ?? maxValue}
      right={right[round] ?? maxValue}
      maxValue={maxValue}
      isScored={touched[round] ?? false}
      readOnly={readOnly}
    />
  ));
}

type RoundProps = {
  card: string;
  round: number;
  leftName: string;
  rightName: string;
  left: number;
  right: number;
  maxValue: number;
  isScored: boolean;
  readOnly: boolean;
};

/** Drawn again only when its own points change. */
const Round = memo(function Round({ card, leftName, rightName, left, right, ...shared }: RoundProps) {
  const { round, isScored } = shared;
  const { updateLeftBoxerValue, updateRightBoxerValue } = useScoreUpdater(card);
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  const label = t('scorecards.round', { round: round + 1 });
  const step = (update: typeof updateLeftBoxerValue) => (by: 1 | -1) => {
    update(round, by);
    const [first, second] = [displayLeftBoxerValuesState, displayRightBoxerValuesState].map(
      (side) => store.get(side(card))[round],
    );
    announce(`${label}: ${leftName} ${first}, ${rightName} ${second}`);
  };
  return (
    <View {...testBox(`round_${round + 1}`)} style={[styles.row, round > 0 && styles.divided]}>
      <RoundPoints
        {...shared}
        label={label}
        name={leftName}
        value={left}
        other={right}
        onStep={step(updateLeftBoxerValue)}
      />
      <View style={[styles.badge, isScored && styles.badgeScored]}>
        <H4
          aria-label={isScored ? t('scorecards.roundScored', { round: round + 1 }) : label}
          style={[styles.number, isScored && styles.numberScored]}
        >
          {round + 1}
        </H4>
      </View>
      <RoundPoints
        {...shared}
        label={label}
        name={rightName}
        value={right}
        other={left}
        onStep={step(updateRightBoxerValue)}
      />
    </View>
  );
});

type RoundPointsProps = {
  /** Names the round. */
  label: string;
  name: string;
  value: number;
  other: number;
  maxValue: number;
  isScored: boolean;
  readOnly: boolean;
  onStep: (by: 1 | -1) => void;
};

function RoundPoints({ label, name, value, other, maxValue, isScored, readOnly, onStep }: RoundPointsProps) {
  const styles = useThemeStyles(themeStyles);
  const colours = usePointColours();
  const { text, ground } = !isScored ? colours.open : value >= other ? colours.ahead : colours.behind;
  // The points between the buttons need their room.
  const size = useIsNarrow() ? 32 : 40;
  return (
    <View style={styles.side}>
      {readOnly ? null : (
        <ButtonRound
          alt
          {...testID('round_minus', `${name}, ${label}: −1`)}
          Icon={icons.Minus}
          icon={SIGN}
          sizeButton={size}
          hitSlop={styles.touch}
          onPress={() => onStep(-1)}
        />
      )}
      <View style={[styles.value, ground]}>
        <H3 testID="round_value" aria-label={`${name} ${value}`.trim()} numberOfLines={1} style={[styles.points, text]}>
          {value}
        </H3>
      </View>
      {readOnly ? null : (
        // It keeps its place, so that the row stands still.
        <View style={{ width: size, height: size }}>
          {value < maxValue ? (
            <ButtonRound
              alt
              {...testID('round_plus', `${name}, ${label}: +1`)}
              Icon={icons.Plus}
              icon={SIGN}
              sizeButton={size}
              hitSlop={styles.touch}
              onPress={() => onStep(1)}
            />
          ) : null}
        </View>
      )}
    </View>
  );
}

const SIGN = { heightIcon: 14, widthIcon: 14 };

const themeStyles = createThemeStyles(({ background3, button, color, primary, radius, space }) => ({
  touch: { top: space.sm, bottom: space.sm },
  ...StyleSheet.create({
    row: { flexDirection: 'row', alignItems: 'center', height: 48 },
    divided: { borderTopWidth: 1, borderTopColor: opacify(color, 0.08) },
    side: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 5 },
    value: { flexShrink: 1, width: 48, height: 34, justifyContent: 'center', borderRadius: radius.md },
    points: { textAlign: 'center', fontVariant: ['tabular-nums'] },
    badge: {
      width: 28,
      height: 28,
      marginHorizontal: (MIDDLE_WIDTH - 28) / 2,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: 14,
      borderWidth: 2,
      borderColor: background3,
    },
    // Filled, for those who don't tell the colours apart.
    badgeScored: { backgroundColor: primary, borderColor: primary },
    number: { fontSize: 15, color, opacity: 0.6 },
    numberScored: { color: button.title.title?.[0] ?? '#FFFFFF', opacity: 1 },
  }),
}));
