import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { SectionTitle } from '@/components/titles';
import { useTranslate } from '@/core/shared/text';
import type { QuizFight } from '@/services/records';
import { testBox } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { Quiz } from './polls/Quiz';
import { choiceOf, isOpen } from './polls/quizMap';
import { useQuiz, useQuizzesReal } from './polls/useQuiz';
import { VotedPlaceholder } from './polls/VotedPlaceholder';

type VotedProps = Omit<ComponentProps<typeof Card>, 'id'> & {
  /** The uuid of the post or event. */
  id: string;
  quizzesFight?: QuizFight[];
  /** The states that an event is in; some questions are only open in some of them. */
  votesVisible?: string[];
  titleVisibility?: boolean;
  isFromNews?: boolean;
  /** Its questions are still to come. */
  isAwaited?: boolean;
};

/** The poll of a post or an event. */
export function Voted(props: VotedProps) {
  const { id, quizzesFight, votesVisible, titleVisibility = false, isFromNews = false, isAwaited, ...card } = props;
  const t = useTranslate();
  const { votes, loadingVotes } = useQuiz({ id, quizzesFight });
  const counts = useQuizzesReal({ id });
  if (votes.quiz.size === 0) {
    // An empty list says that there is hardly anything to wait for.
    return (loadingVotes && !quizzesFight) || isAwaited ? <VotedPlaceholder {...card} /> : null;
  }

  return (
    <>
      {titleVisibility ? <SectionTitle id="voted_title" title={t(isFromNews ? 'news.poll' : 'voted.title')} /> : null}
      <Card {...testBox('voted_container')} {...card} style={[styles.card, card.style]}>
        {[...votes.quiz].map(([idVoted, question]) => (
          <Quiz
            key={idVoted}
            id={id}
            idVoted={idVoted}
            title={question.title}
            checkedId={choiceOf(question, votes.votesUser[idVoted])}
            votes={Object.entries(question.options)
              .sort(([, a], [, b]) => a.index - b.index)
              .map(([option, { title }]) => ({
                id: option,
                title,
                count: Number(counts[idVoted]?.[option]) || 0,
              }))}
            visible={isOpen(question.visible, votesVisible)}
            isFromNews={isFromNews}
          />
        ))}
      </Card>
    </>
  );
}

const styles = StyleSheet.create({
  card: { gap: THEME_SPACE.xl },
});
