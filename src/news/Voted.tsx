import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { SectionTitle } from '@/components/titles';
import { useTranslate } from '@/core/shared/text';
import type { QuizFight } from '@/services/records';
import { testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { Quiz } from './polls/Quiz';
import { isOpen } from './polls/quizMap';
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
};

/** The poll of a post or an event. */
export function Voted(props: VotedProps) {
  const { id, quizzesFight, votesVisible, titleVisibility = false, isFromNews = false, ...card } = props;
  const t = useTranslate();
  const { votes, loadingVotes, canVote } = useQuiz({ id, quizzesFight });
  const counts = useQuizzesReal({ id });
  if (votes.quiz.size === 0) {
    // An empty list says that there is hardly anything to wait for.
    return loadingVotes && !quizzesFight ? <VotedPlaceholder {...card} /> : null;
  }

  return (
    <>
      {titleVisibility ? <SectionTitle id="voted_title" title={t(isFromNews ? 'news.poll' : 'voted.title')} /> : null}
      <Card {...testID('voted_container')} {...card} style={[styles.card, card.style]}>
        {[...votes.quiz].map(([question, { title, visible, options }]) => (
          <Quiz
            key={question}
            id={id}
            idVoted={question}
            title={title}
            checkedId={Object.entries(votes.votesUser[question] ?? {}).find(([, isChosen]) => isChosen)?.[0] ?? ''}
            votes={Object.entries(options)
              .sort(([, a], [, b]) => a.index - b.index)
              .map(([option, { title: text }]) => ({
                id: option,
                title: text,
                count: Number(counts[question]?.[option]) || 0,
              }))}
            visible={isOpen(visible, votesVisible)}
            canVote={canVote}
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
