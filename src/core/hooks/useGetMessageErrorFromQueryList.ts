import { useTranslate, type TextKey } from '../shared/text';

/** From one failed try to the next the user hears a bit more. */
const MESSAGES: TextKey[] = ['section.errors.wait10', 'section.errors.wait20', 'section.errors.wait30'];

/** The text for a list that doesn't load; none while nothing has failed. */
export function useGetMessageErrorFromQueryList(query: { isError: boolean; failureCount: number }): {
  errorMessage: string | undefined;
} {
  const t = useTranslate();
  const last = MESSAGES.length - 1;
  const key = query.isError ? MESSAGES[last] : MESSAGES[Math.min(query.failureCount - 1, last)];
  return { errorMessage: key && t(key) };
}
