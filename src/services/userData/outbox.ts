import * as v from 'valibot';
import type { keptCalls } from '@/account/keptCalls';
import { answerPatience, second } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import type { AnyKind, Kind } from './outboxKind';
import { addCall, addKind, dropCalls, keptParams } from './outboxQueue';

export { dropOutgoingOf } from './outboxQueue';

/*
 * What this device has shown as done and the user-data service doesn't know yet. It outlives the app, and goes out
 * only as the account that made it, at the back-end it was made for: what somebody leaves behind waits for them.
 *
 * What has to reach the service although its account has left can't wait so. Its kind says `isOfDevice`: then it goes
 * out whoever is signed in, and brings its own proof, such as the token that the account had when it left.
 */

/**
 * One kind of call that reaches the service in the end, made while its file loads. It stands under its name in
 * `account/keptCalls`, which loads it at the start: what an earlier run kept is sent by it.
 */
export function outgoing<Params, Answer>(name: keyof typeof keptCalls, kind: Kind<Params, Answer>) {
  addKind(name, kind as AnyKind);
  const keep = (params: Params, after?: Promise<unknown>) =>
    addCall(name, params, 'always', after) as Promise<Answer | null>;
  const tryNow = (params: Params) => addCall(name, params, 'never') as Promise<Answer>;
  const tryOrKeep = (params: Params) => addCall(name, params, 'slow') as Promise<Answer>;
  return {
    /**
     * Keeps a call until the service has taken or refused it, which the promise waits for, maybe for days. It goes out
     * once `after` is done, and never when that fails. Without an account nothing is sent.
     */
    keep,
    /** One try, after what still waits of the same subject: for callers that tell the person of a failure. */
    tryNow,
    /**
     * The same, but slow is no failure: without an answer in ten seconds the call counts as done. From then on it is
     * kept, and from the first moment on should the app be closed. The promise waits for its end.
     */
    tryOrKeep,
    /**
     * For what another store gets, too: beside its write the call is kept, and only a prompt answer is waited for.
     * Without one, or when that store refuses, the call has one try, which is kept when it is slow.
     */
    async beside(write: Promise<unknown> | undefined, params: Params): Promise<Answer | null> {
      const kept = write && keep(params, write);
      const isWritten = await write?.then(
        () => true,
        () => false,
      );
      if (!kept || !isWritten) return Promise.race([tryOrKeep(params), timeout(answerPatience, null)]);
      return Promise.race([kept, timeout(second, null)]);
    },
    /** Ends what waits and has become pointless. */
    drop: (isPointless: (params: Params) => boolean): void =>
      dropCalls(name, (params) => {
        const { success, output } = v.safeParse(kind.params, params);
        return success && isPointless(output);
      }),
    /** What is kept, whoever made it, in the order made. */
    kept: (): Params[] =>
      keptParams(name)
        .map((params) => v.safeParse(kind.params, params))
        .flatMap(({ success, output }) => (success ? [output] : [])),
  };
}
