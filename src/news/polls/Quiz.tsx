/*
 * Draws one question as a radio group and turns raw vote counts into shares for its options. The
 * user's choice and the open state together decide whether boxes and results appear. A press goes
 * to the voting hook only while voting is open.
 */
import { StyleSheet, View } from 'react-native';
import { useAdminKeySelector } from '@/core/admin/flags';
import { useTranslate } from '@/core/shared/text';
import { testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { H2, SmallText } from '@/theme/texts';
import { useChecked } from './useChecked';
import { Vote } from './Vote';

type QuizProps = {
  /** The poll's. */
  id: string;
  /** The question's. */
  idVoted: string;
  title: string;
  /** The user's choice. */
  checkedId: string | undefined;
  /**
   * The counts are absolute numbers; the shares are worked out here.
   */
  votes: { id: string; title: string; count: number }[];
  /** Voting is open. */
  visible: boolean;
  /**
   * In the news the visible heading is left out, and the title remains as the group's label.
   */
  isFromNews: boolean;
};

/** One question of a poll. */
export function Quiz({ id, idVoted, title, checkedId, votes, visible, isFromNews }: QuizProps) {
  const t = useTranslate();
  const isAdmin = useAdminKeySelector('isAdmin');
  const { onCheckedVote } = useChecked(id, idVoted);
  // Results stay hidden while the user can still vote and hasn't. A closed poll without a choice
  // shows results but no boxes, and once there is a choice both are shown.
  const hasVoted = checkedId !== undefined;
  // Counts of 3 and 1 make a total of 4 and shares of 75 and 25. With no votes the shares are set
  // to 0, as dividing by the total would give NaN.
  const total = votes.reduce((sum, { count }) => sum + count, 0);
  const count = total ? t('voted.votesCount', { count: total }) : t('voted.votesCountEmpty');
  return (
    <View
      role="radiogroup"
      aria-label={title}
      // The heading says it.
      importantForAccessibility={isFromNews ? 'auto' : 'no'}
      style={styles.quiz}
    >
      {isFromNews ? null : (
        <H2 role="heading" {...testID('quiz_title', title)}>
          {title}
        </H2>
      )}
      {votes.map((vote) => (
        <Vote
          key={vote.id}
          title={vote.title}
          count={total ? (100 * vote.count) / total : 0}
          checked={vote.id === checkedId}
          userVote={hasVoted || visible}
          visibleResult={hasVoted || !visible}
          onChecked={async () => visible && onCheckedVote(vote.id)}
        />
      ))}
      {isAdmin ? (
        <SmallText {...testID('quiz_votes_count', count)} style={styles.total}>
          {count}
        </SmallText>
      ) : null}
    </View>
  );
}

const styles = StyleSheet.create({
  quiz: { gap: THEME_SPACE.sm },
  total: { opacity: 0.6 },
});
