/*
 * Tries one write again and again, with growing pauses, until it no longer ends in an error, the
 * service refuses it or its author is gone. The promise resolves alike in these cases, so a caller
 * can't tell from it whether the post arrived.
 */
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import { times } from '@/core/times';
import { timeout } from '@/core/utils/timeout';
import type { WriteDomain } from '@/core/writeMode';
import { UserDataApiError } from './client';
import { writeUserData } from './write';

const FIRST_PAUSE = 2 * times.second;
const LONGEST_PAUSE = 15 * times.second;

/** Trying again can't help. */
const isRefusal = (error: unknown): boolean =>
  error instanceof UserDataApiError && error.status >= 400 && error.status < 500 && ![408, 429].includes(error.status);

/** Repeats a post until the service has it, for as long as its author is signed in. */
export async function postInTheEnd(domain: WriteDomain, uid: string, post: () => Promise<unknown>): Promise<void> {
  // Pauses last 2, 4, 8 and from then on 15 seconds.
  for (let pause = FIRST_PAUSE; ; pause = Math.min(2 * pause, LONGEST_PAUSE)) {
    let isOver = false;
    const toMysql = async () => {
      // Asked before each try, as the account may change during a pause.
      isOver = store.get(userAuthDocIdSelect) !== uid;
      if (isOver) return;
      await post().catch((error: unknown) => {
        isOver = isRefusal(error);
        throw error;
      });
    };
    const { mysql } = await writeUserData(domain, { toMysql });
    if (isOver || mysql !== 'error') return;
    await timeout(pause);
  }
}
