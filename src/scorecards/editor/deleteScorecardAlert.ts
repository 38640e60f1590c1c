/*
 * Asks whether to go on with the reset and then waits for the callback that fits the answer.
 */
import { asked } from '@/core/shared/asked';
import type { Translate } from '@/core/shared/text';
import { os } from '@/platform/os';

type DeleteScorecardAlert = { onPressDelete: () => unknown; onPressNo?: () => unknown; translation: Translate };

/** Asks before a scorecard is reset. */
export const deleteScorecardAlert = ({ onPressDelete, onPressNo, translation: t }: DeleteScorecardAlert) =>
  asked(async (me) => {
    const question = t('scorecards.deleteScorecard');
    // On iOS the question is the title and there is no message; elsewhere it goes into the
    // message.
    const [title, message] = os === 'ios' ? [question] : ['', question];
    const isSure = await me.ask(title, message, [
      { text: t('scorecards.deleteScorecard.yes'), isYes: true },
      { text: t('scorecards.deleteScorecard.no'), style: 'cancel' },
    ]);
    await (isSure ? onPressDelete() : onPressNo?.());
  });
