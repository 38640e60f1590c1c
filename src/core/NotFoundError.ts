/** There is no such record; asking again won't bring it. */
export class NotFoundError extends Error {
  constructor(message = 'No data') {
    super(message);
  }
}
