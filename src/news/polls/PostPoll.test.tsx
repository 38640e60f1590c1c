/*
 * Checks where a listed poll gets its questions: from the list if it has them, else from the
 * loaded post, with a waiting state in between.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { render, screen } from '@testing-library/react';
import * as posts from '@/services/content/posts';
import type { NewsAttributes, NewsIdData, QuizFight } from '@/services/records';
import { PostPoll } from './PostPoll';

// Stands in for the real poll and prints its state as plain text, so the test can read which props
// arrive.
jest.mock('../Voted', () => ({
  Voted: ({ quizzesFight, isAwaited }: { quizzesFight?: QuizFight[]; isAwaited: boolean }) =>
    isAwaited ? 'awaited' : quizzesFight?.map(({ attributes }) => attributes.title).join(),
}));

const question = (title: string) => ({ attributes: { title } }) as QuizFight;

test('the questions that a list left out come from the post', async () => {
  const whole = { attributes: {}, relations: { quizzes: [question('Who wins?')] } } as unknown as NewsIdData;
  const load = jest.spyOn(posts, 'newsId').mockResolvedValue(whole);
  // A fresh client for each drawing keeps cached posts of one step out of the next.
  const show = (id: number, quizzes?: QuizFight[]) => (
    <QueryClientProvider client={new QueryClient()}>
      <PostPoll attributes={{ id, uuid: `p${id}` } as NewsAttributes} quizzes={quizzes} />
    </QueryClientProvider>
  );
  const { rerender } = render(show(1, [question('When?')]));
  expect(screen.getByText('When?')).toBeTruthy();
  expect(load).not.toHaveBeenCalled();
  // Post 2 comes without questions, which is what sets off the load.
  rerender(show(2));
  expect(screen.getByText('awaited')).toBeTruthy();
  await screen.findByText('Who wins?');
});
