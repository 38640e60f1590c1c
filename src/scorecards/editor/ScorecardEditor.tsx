/*
 * Renders the screen on which a scorecard is scored or only read. Opening the target fills the
 * atoms kept under its card key, and the function that openScorecard returns closes it when the
 * target changes or the screen unmounts. Until loading is 'ready' the counter isn't rendered, so
 * no round can be pressed before its points are there. Score then reads the same atoms and fills
 * gaps in the stored names and photos from the params.
 */
import { useAtomValue } from 'jotai';
import { useLayoutEffect } from 'react';
import { ScrollView, StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { Styles, testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import type { ScorecardParams } from '../feature';
import { CentredDots } from '../common/CentredDots';
import { maxRows, maxValue } from '../rounds';
import type { UserScorecard } from '../scorecardRecord';
import {
  activatedRowsCount,
  currentUserScorecardState,
  firstBoxerScoreState,
  scorecardLoadingState,
  secondBoxerScoreState,
} from '../state';
import { BottomButtons } from './BottomButtons';
import { BoxersScoreHeader } from './BoxersScoreHeader';
import { newScorecard } from './newScorecard';
import { openScorecard, type ScorecardTarget } from './openScorecard';
import { ProblemStrip } from './ProblemStrip';
import { SaveButton } from './SaveButton';
import { ScoreCounter } from './ScoreCounter';
import { useResetScore } from './useResetScore';

type ScorecardEditorProps = {
  title: string;
  target: ScorecardTarget;
  params: ScorecardParams;
  /** A stored scorecard that needn't be looked for. */
  selected?: UserScorecard;
  /**
   * Takes away the save button and the bottom buttons and is handed on to the counter; the
   * scorecard is opened and followed all the same.
   */
  readOnly: boolean;
};

export function ScorecardEditor({ title, target, params, selected, readOnly }: ScorecardEditorProps) {
  const { card, userId, eventId } = target;
  const loading = useAtomValue(scorecardLoadingState(card));
  const navigation = useAppNavigation();
  const { onPressReset } = useResetScore(target);
  // As a layout effect this runs before the first paint, so a scorecard that is at hand shows
  // without the dots flashing up. The dependencies are the parts of the target, as a new but equal
  // target object would otherwise close and reopen the editor, and closing clears its state.
  // `selected` counts by reference.
  useLayoutEffect(() => openScorecard({ card, userId, eventId }, selected), [card, userId, eventId, selected]);

  const openGuide = () => {
    analytics.log('how_to_score_open');
    navigation.navigate('HowToScore');
  };

  // An editor without an event id becomes 'ready' too, since startEditor shows it without asking a
  // store, so the id needs its own test.
  const canSave = !readOnly && loading === 'ready' && eventId !== undefined;
  return (
    <>
      <Title title={title} rightChildren={canSave ? <SaveButton target={target} params={params} /> : undefined} />
      <Slot name="adBanner" unitId="scorecards" />
      {loading === 'loading' ? <CentredDots /> : null}
      {loading === 'ready' ? (
        <ScrollView style={Styles.flex}>
          <Score card={card} params={params} readOnly={readOnly} />
          {readOnly ? null : (
            <Card {...testBox('bottom_buttons_card')} cardBottom>
              <BottomButtons onPressHowToScore={openGuide} onReset={() => void onPressReset()} />
            </Card>
          )}
          <SafeAreaBottomInset />
        </ScrollView>
      ) : null}
      <ProblemStrip card={card} />
    </>
  );
}

type ScoreProps = { card: string; params: ScorecardParams; readOnly: boolean };

function Score({ card, params, readOnly }: ScoreProps) {
  const stored = useAtomValue(currentUserScorecardState(card))?.boxers;
  const fresh = newScorecard(params)?.boxers;
  const first = useAtomValue(firstBoxerScoreState(card));
  const second = useAtomValue(secondBoxerScoreState(card));
  const rounds = useAtomValue(activatedRowsCount(card));
  // Read from the fight itself, because newScorecard leaves the photos out when only one boxer is
  // known.
  const photos = params.fight?.boxers?.map((boxer) => boxer?.attributes.image_data?.thumb_src);
  // With `||` a stored name that is empty gives way as well, not just a missing one.
  const names = [
    stored?.boxer_1.boxer_name || fresh?.boxer_1.boxer_name || '',
    stored?.boxer_2.boxer_name || fresh?.boxer_2.boxer_name || '',
  ] as const;
  return (
    <>
      <Card {...testBox('boxers_score')} cardTop>
        <BoxersScoreHeader
          firstBoxerName={names[0]}
          firstBoxerScore={first}
          firstBoxerPhoto={stored?.boxer_1.profile_img || photos?.[0]}
          secondBoxerName={names[1]}
          secondBoxerScore={second}
          secondBoxerPhoto={stored?.boxer_2.profile_img || photos?.[1]}
          activeRowsCount={rounds}
          maxValue={maxRows}
        />
      </Card>
      <Card {...testBox('score_counter')} style={styles.rounds}>
        <ScoreCounter card={card} names={names} maxRows={maxRows} maxValue={maxValue} readOnly={readOnly} />
      </Card>
    </>
  );
}

const styles = StyleSheet.create({ rounds: { padding: THEME_SPACE.md } });
