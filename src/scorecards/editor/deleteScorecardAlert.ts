import type { Translate } from '@/core/shared/text';
import { Alert } from '@/platform/alert';
import { os } from '@/platform/os';

type DeleteScorecardAlert = { onPressDelete: () => void; onPressNo?: () => void; translation: Translate };

/** Asks before a scorecard is reset. */
export function deleteScorecardAlert({ onPressDelete, onPressNo, translation: t }: DeleteScorecardAlert): void {
  const question = t('scorecards.deleteScorecard');
  const [title, message] = os === 'ios' ? [question] : ['', question];
  Alert.alert(title, message, [
    { text: t('scorecards.deleteScorecard.yes'), onPress: onPressDelete },
    { text: t('scorecards.deleteScorecard.no'), onPress: onPressNo, style: 'cancel' },
  ]);
}
