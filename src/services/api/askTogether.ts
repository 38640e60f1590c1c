import { answerPatience, longestPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import type { FetchTokenResult } from '../records/list';

type Asking = { signal: AbortSignal; cache: 'default' | 'reload' };
type Request = (url: string, asking: Asking) => Promise<FetchTokenResult>;

/** What hasn't been answered yet, by address. */
const questions = new Map<string, Question>();

/** Whoever asks from now on gets an answer of his own time. */
export const forgetQuestions = (): void => questions.clear();

type Question = ReturnType<typeof createQuestion>;

function createQuestion(url: string, request: Request) {
  const since = Date.now();
  const over = new AbortController();
  let sentAt = 0;
  let running = 0;
  let askers = 0;
  let resolve: (answer: FetchTokenResult) => void;
  let reject: (error: unknown) => void;
  const answer = new Promise<FetchTokenResult>((...settle) => ([resolve, reject] = settle));
  const end = () => {
    if (questions.get(url)?.answer === answer) questions.delete(url);
    over.abort();
  };
  answer.then(end, end);

  return {
    answer,
    join() {
      askers += 1;
      // What is slow may have got lost. Then it is asked for once more, and the first answer counts.
      if (Date.now() - sentAt < answerPatience) return;
      // A browser would let it wait for the one before.
      const cache = sentAt ? 'reload' : 'default';
      sentAt = Date.now();
      running += 1;
      answerWithin(longestPatience, (signal) => request(url, { signal, cache }), over.signal).then(
        resolve,
        (error: unknown) => {
          running -= 1;
          if (running === 0) reject(error);
        },
      );
    },
    leave() {
      askers -= 1;
      // What somebody waited for this long is kept once it comes.
      if (askers === 0 && Date.now() - since < answerPatience) end();
    },
  };
}

/** Whoever asks for what is on its way waits for the same answer. */
export async function askTogether<Result>(
  url: string,
  request: Request,
  wait: (answer: Promise<FetchTokenResult>) => Promise<Result>,
): Promise<Result> {
  const question = questions.get(url) ?? createQuestion(url, request);
  questions.set(url, question);
  question.join();
  try {
    return await wait(question.answer);
  } finally {
    // A refresh gives up what is loading and asks for it again at once.
    setTimeout(question.leave);
  }
}
