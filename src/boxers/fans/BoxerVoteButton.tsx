/*
 * Shows a star for one boxer and leads a press through confirmation, the request and its outcome.
 * The votes come from the list's provider, which all its stars share, and each refusal ends in an
 * explanation or in the sign-in. The filled star follows myVotedBoxerIds, not the result of the
 * press.
 */
import { useOpenSignIn } from '@/account/useOpenSignIn';
import { buttons } from '@/components/buttons';
import { cardButtonColors } from '@/components/buttons/cardButtonColors';
import { analytics } from '@/core/analytics';
import { asked, type Asker } from '@/core/shared/asked';
import { useTranslate, type TextKey } from '@/core/shared/text';
import { toggled } from '@/platform/toggled';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { useBoxerVoteContext, type BoxerVoteContextValue } from './BoxerVoteProvider';

/**
 * The reasons of a vote result without 'not_signed_in', which opens the sign-in instead of a
 * message. A new reason needs a pair of texts in REFUSALS.
 */
type Refusal = 'already_given' | 'permanent' | 'limit_reached' | 'error';

const REFUSALS: Record<Refusal, [title: TextKey, message: TextKey]> = {
  already_given: ['boxers.vote.alreadyVotedTitle', 'boxers.vote.alreadyVotedMessage'],
  permanent: ['boxers.vote.permanentTitle', 'boxers.vote.permanentMessage'],
  limit_reached: ['boxers.vote.limitTitle', 'boxers.vote.limitMessage'],
  error: ['boxers.vote.failedTitle', 'boxers.vote.failedMessage'],
};

/** The star that a fan gives a boxer, once and for good. */
export function BoxerVoteButton({ boxerId }: { boxerId: string }) {
  const votes = useBoxerVoteContext();
  // Renders nothing where no provider stands above. The inner component can thus count on votes
  // and call its hooks unconditionally.
  return votes && <VoteButton boxerId={boxerId} votes={votes} />;
}

function VoteButton({ boxerId, votes }: { boxerId: string; votes: BoxerVoteContextValue }) {
  const { toggle, refetch, myVotedBoxerIds, toggleLoading } = votes;
  const t = useTranslate();
  const openSignIn = useOpenSignIn();
  const { given, open } = useThemeStyles(voteColors);
  const isVoted = myVotedBoxerIds.includes(boxerId);

  const explain = (me: Asker, refusal: Refusal) => {
    const [title, message] = REFUSALS[refusal];
    me.tell(t(title), t(message), [{ text: t('back'), style: 'cancel' }]);
  };
  const mayGive = (me: Asker) =>
    me.ask(t('boxers.vote.confirmTitle'), t('boxers.vote.confirmMessage'), [
      { text: t('boxers.vote.confirmCancel'), style: 'cancel' },
      { text: t('boxers.vote.confirmPlace'), isYes: true },
    ]);
  const giveStar = () =>
    asked(async (me) => {
      analytics.log('boxer_vote_tap', { boxerId, isVoted });
      // A given star stays pressable, so that a press can explain why nothing changes.
      if (isVoted) return explain(me, 'already_given');
      // A cancelled question ends here, before anything is sent.
      if (!(await mayGive(me))) return;
      // isVoted may lag behind the stored record. With onlyGive, changeStar answers
      // 'already_given' for such a star, where it would otherwise take back a fresh one.
      const result = await me.after(toggle(me, boxerId, { onlyGive: true }));
      if (result.ok) {
        analytics.log('boxer_vote_result', { boxerId, voted: result.voted });
        // Brings the list's counts up to date. The press doesn't wait for it.
        void refetch();
        return;
      }
      const { reason } = result;
      analytics.log('boxer_vote_failed', { boxerId, reason });
      if (reason === 'not_signed_in') openSignIn();
      else explain(me, reason);
    });

  // toggleLoading belongs to the whole list, so one running vote disables the stars of all its
  // rows.
  return (
    <buttons.ButtonRound
      {...testID('boxer_vote_star', t(isVoted ? 'boxers.vote.alreadyVotedTitle' : 'boxers.vote.confirmTitle'))}
      {...toggled(isVoted)}
      Icon={isVoted ? icons.StarPick : icons.StarOutline}
      icon={ICON}
      sizeButton={32}
      hitSlop={HIT_SLOP}
      disabled={toggleLoading}
      {...(isVoted ? given : open)}
      onPress={giveStar}
    />
  );
}

const ICON = { widthIcon: 18, heightIcon: 18 };
/**
 * Around a button of 32 this makes a touch area 48 high and 44 wide, with less reach to the left
 * than to the right.
 */
const HIT_SLOP = { top: 8, bottom: 8, left: 4, right: 8 };

/**
 * These are colour props for ButtonRound, spread onto it, and not style objects.
 */
const voteColors = createThemeStyles(({ boxers: { vote }, color }) => ({
  given: { backgroundColors: vote.active.background, iconColors: vote.active.icon },
  open: cardButtonColors(vote.inactive, color),
}));
