import type { ApiMode } from '@/core/admin/flags';
import { longestPatience } from '@/core/times';
import { answerWithin } from '@/core/utils/timeout';
import { getApiUrl } from '../api/apiMode';
import { isRecord } from '../api/listBody';
import { serviceFetch, userDataService } from '../serviceFetch';

type DirectCall = { method?: 'GET' | 'POST'; token?: string; body?: object; signal?: AbortSignal };
type DirectAnswer = {
  isOk: boolean;
  status: number;
  /** Null when the service says that it has nothing; absent when it says nothing. */
  data?: unknown;
  error: Record<string, unknown>;
};

/** A call about accounts themselves: it says nothing of the app, and of the user only what `token` proves. */
export function callDirectly(
  { stage, local, vultr }: ApiMode,
  path: string,
  { token, body, signal: caller, method = body ? 'POST' : 'GET' }: DirectCall = {},
): Promise<DirectAnswer> {
  return answerWithin(
    longestPatience,
    async (signal) => {
      const {
        status,
        isOk,
        body: answer,
      } = await serviceFetch(userDataService, `${getApiUrl(stage, local, vultr)}${path}`, {
        method,
        signal,
        body: body && JSON.stringify(body),
        headers: {
          Accept: 'application/json',
          ...(body && { 'Content-Type': 'application/json' }),
          ...(token && { Authorization: `Bearer ${token}` }),
        },
      });
      if (!isRecord(answer)) return { isOk, status, error: {} };
      const { data = status === 404 ? null : undefined, error } = answer;
      return { isOk, status, data, error: isRecord(error) ? error : {} };
    },
    caller,
  );
}
