import { answerPatience } from '../times';

/**
 * Slow isn't dead, but an answer may have got lost: after ten seconds the question is asked once more, and then less
 * and less often. The first answer counts; it fails when nothing is on its way any more.
 */
export function firstAnswer<T>(ask: () => Promise<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    let running = 0;
    let timer: ReturnType<typeof setTimeout>;
    const askIn = (pause: number) => {
      running += 1;
      timer = setTimeout(askIn, pause, 2 * pause);
      ask().then(
        (answer) => {
          clearTimeout(timer);
          resolve(answer);
        },
        (error: Error) => {
          running -= 1;
          if (running > 0) return;
          clearTimeout(timer);
          reject(error);
        },
      );
    };
    askIn(answerPatience);
  });
}
