/** There is no such record; asking again won't bring it. */
export class NotFoundError extends Error {
  constructor(message = 'No data') {
    super(message);
  }
}

/** Whether one of several questions may still be answered: what isn't there has failed nobody. */
export const isUnanswered = (settled: PromiseSettledResult<unknown>): boolean =>
  settled.status === 'rejected' && !(settled.reason instanceof NotFoundError);
