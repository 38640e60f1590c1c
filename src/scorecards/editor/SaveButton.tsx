import { useAtomValue } from 'jotai';
import { ButtonSave } from '@/components/buttons';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import type { ScorecardParams } from '../feature';
import { pointsState, savedPointsState } from '../state';
import type { ScorecardTarget } from './openScorecard';
import { useSaveScorecard } from './useSaveScorecard';

type SaveButtonProps = { target: ScorecardTarget; params: ScorecardParams };

/** Rests while the stores have what the editor shows. */
export function SaveButton({ target, params }: SaveButtonProps) {
  const t = useTranslate();
  const save = useSaveScorecard(target, params);
  const isSaved = useAtomValue(savedPointsState(target.card)) === useAtomValue(pointsState(target.card));
  const title = t(isSaved ? 'saved' : 'save');
  return <ButtonSave {...testID('save_scorecard', title)} title={title} disabled={isSaved} onPress={save} />;
}
