import type { QueryClient, QueryKey, QueryMeta } from '@tanstack/react-query';
import { answerPatience } from '../times';

type Asked = { signal: AbortSignal; pageParam?: unknown };
type Asker = { client: QueryClient; queryKey: QueryKey; meta: QueryMeta | undefined };
type Pages = { pages: unknown[]; pageParams: unknown[] };

function hasAnswer(known: unknown, { pageParam }: Asked): boolean {
  if (pageParam === undefined) return known !== undefined;
  return (known as Pages | undefined)?.pageParams.includes(pageParam) ?? false;
}

function addAnswer(known: unknown, answer: unknown, { pageParam }: Asked): unknown {
  if (pageParam === undefined) return answer;
  const { pages, pageParams } = (known as Pages | undefined) ?? { pages: [], pageParams: [] };
  return { pages: [...pages, answer], pageParams: [...pageParams, pageParam] };
}

function abortedSignal(): AbortSignal {
  const controller = new AbortController();
  controller.abort();
  return controller.signal;
}

const NO_ANSWER_YET = new Error('No answer yet');

const unanswered = new WeakSet<AbortSignal>();
/** Says that the load with this signal gets what was stored, because no answer came. */
export const noteUnanswered = (signal: AbortSignal): void => void unanswered.add(signal);

/**
 * Slow isn't dead: a load that takes longer than ten seconds goes on. Meanwhile what is stored shows, which the content
 * service's client gives to a signal that is aborted; without that the load counts as failed. So does one that ends with
 * what is stored: that shows, and the answer is still asked for.
 */
export const patiently =
  <Context extends Asked, Answer>(load: (context: Context) => Promise<Answer>) =>
  async (context: NoInfer<Context> & Asker): Promise<Answer> => {
    const { client, queryKey, signal, meta } = context;
    const query = client.getQueryCache().find({ queryKey, exact: true });
    let isOver = false;

    const isThere = () => hasAnswer(query?.state.data, context);
    const show = (stored: unknown) => {
      if (isThere()) return;
      client.setQueryData(queryKey, (known) => addAnswer(known, stored, context), { updatedAt: 0 });
    };
    const showStored = async () => {
      // Only answers of the content service are stored.
      const isStored = !isThere() && !meta?.service;
      const stored = isStored ? await load({ ...context, signal: abortedSignal() }).catch(() => undefined) : undefined;
      if (isOver || signal.aborted) return;
      if (stored !== undefined) show(stored);
      query?.setState({ fetchFailureCount: isThere() ? 0 : 1, fetchFailureReason: NO_ANSWER_YET });
    };
    const timer = setTimeout(() => void showStored(), answerPatience);
    unanswered.delete(signal);
    try {
      const answer = await load(context);
      if (!unanswered.has(signal)) return answer;
      show(answer);
      throw NO_ANSWER_YET;
    } finally {
      isOver = true;
      clearTimeout(timer);
    }
  };

/** Whether there may be a first answer soon: none has come, and no try has failed. */
export const isFirstTry = (query: { isPending: boolean; failureReason: unknown }): boolean =>
  query.isPending && (query.failureReason === null || query.failureReason === NO_ANSWER_YET);

/** Whether a load can be seen. One that is slow, or that failed and is tried again, goes on unseen beside what is there. */
export const isLoadSeen = (query: {
  isFetching: boolean;
  isError: boolean;
  data: unknown;
  failureReason: unknown;
}): boolean => query.isFetching && (query.failureReason === null || (query.data === undefined && !query.isError));
