import { learnServiceTime } from '@/core/serviceTime';

/** Asks the content or the user-data service, and learns their time from the answer. */
export async function serviceFetch(url: string, options: RequestInit): Promise<Response> {
  const sentAt = Date.now();
  const response = await fetch(url, options);
  learnServiceTime(response, sentAt);
  return response;
}
