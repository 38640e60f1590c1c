import { createEventEmitter } from '@/core/hooks/createEventEmitter';
import { learnServiceTime } from '@/core/serviceTime';

const back = createEventEmitter();
let isCut = false;

/** Tells when a service answers after one didn't. */
export const onServicesBack = back.addListener;

/** Asks the content or the user-data service, and learns their time from the answer. */
export async function serviceFetch(url: string, options: RequestInit): Promise<Response> {
  const sentAt = Date.now();
  const response = await fetch(url, options).catch((error: unknown) => {
    isCut = true;
    throw error;
  });
  learnServiceTime(response, sentAt);
  if (isCut) {
    isCut = false;
    back.emit();
  }
  return response;
}
