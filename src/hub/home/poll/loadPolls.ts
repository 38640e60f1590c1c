import { isUnanswered } from '@/core/NotFoundError';
import { api } from '@/services/api';
import type { ContentOptions, NewsData } from '@/services/records';

const LIMIT = 12;

const hasQuizzes = ({ relations }: NewsData): boolean => Boolean(relations.quizzes?.length);

/**
 * The latest posts with a poll that can be voted in, which needs their uuid. Lists may leave the questions out, then the
 * post's own page has them.
 */
export async function loadPolls(options: ContentOptions): Promise<NewsData[]> {
  const { data: page } = await api.news({ offset: 0, limit: LIMIT, posttype: 'poll' }, options);
  const answers = await Promise.allSettled(
    page.data
      .filter(({ attributes }) => attributes.uuid)
      .map(async (post) => {
        if (hasQuizzes(post)) return post;
        const { uuid } = post.attributes;
        const { quizzes } = (await api.newsId(uuid, options)).relations;
        return { ...post, relations: { ...post.relations, quizzes } };
      }),
  );
  const polls = answers.flatMap((answer) => (answer.status === 'fulfilled' ? answer.value : [])).filter(hasQuizzes);
  if (!polls.length && answers.some(isUnanswered)) throw new Error('No polls');
  return polls;
}
