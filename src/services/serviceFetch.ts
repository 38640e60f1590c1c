import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import { learnServiceTime } from '@/core/serviceTime';
import { second } from '@/core/times';
import { doubtConnection } from '@/platform/connection';

const back = createEventEmitter();
/** When the first request failed of those that nothing has answered since. */
let cutAt: number | undefined;

/** Tells when the services answer again; a single request that fails between others is no cut. */
export const onServicesBack = back.addListener;

/** Asks the content or the user-data service, and learns their time from the answer. */
export async function serviceFetch(url: string, options: RequestInit): Promise<Response> {
  const sentAt = Date.now();
  const response = await fetch(url, options).catch((error: unknown) => {
    cutAt ??= sentAt;
    doubtConnection();
    throw error;
  });
  learnServiceTime(response, sentAt);
  const isBack = cutAt !== undefined && Date.now() - cutAt > second;
  cutAt = undefined;
  if (isBack) back.emit();
  return response;
}
