import type { ViewProps } from 'react-native';
import type { NewsAttributes, QuizFight } from '@/services/records';
import { useNews } from '../post/useNews';
import { Voted } from '../Voted';

type PostPollProps = Pick<ViewProps, 'style'> & { attributes: NewsAttributes; quizzes?: QuizFight[] };

/** The poll of a listed post. Lists may leave the questions out, then the whole post has them. */
export function PostPoll({ attributes, quizzes, style }: PostPollProps) {
  const { news, isMissing } = useNews(attributes, !quizzes);
  return (
    <Voted
      id={attributes.uuid}
      quizzesFight={quizzes ?? news?.relations.quizzes}
      isAwaited={!quizzes && !news && !isMissing}
      isFromNews
      style={style}
    />
  );
}
