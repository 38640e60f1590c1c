import { isLanguage, type Language } from '@/core/shared/language';
import { i18n } from '@/core/shared/text';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils/timeout';
import { loadTexts } from './setup';

let generation = 0;
let queue: Promise<unknown> = Promise.resolve();

/** Changes with every request for another language. */
export const getLanguageChangeGeneration = (): number => generation;

/** Whether the language can be shown. Without a connection a browser may lack its texts. */
const hasTexts = (language: Language): Promise<boolean> =>
  withTimeout(loadTexts(language), startPatience).then(
    (answer) => answer === undefined,
    () => false,
  );

/**
 * Switches the texts and dates, one request after the other; the newest alone calls `apply`, if it is still wanted by
 * then. Gives whether this one did; fails when the texts can't be switched. Those that can't be had yet follow the
 * choice (`useLocalesChange`).
 */
export function applyLanguageChange(
  language: unknown,
  apply: (language: Language) => void,
  isWanted = () => true,
): Promise<boolean> {
  if (!isLanguage(language)) return Promise.resolve(false);
  const own = ++generation;
  const isOver = () => own !== generation || !isWanted();
  const run = queue.then(async () => {
    if (isOver()) return false;
    const canShow = await hasTexts(language);
    if (isOver()) return false;
    if (canShow) await i18n.changeLanguage(language);
    if (own !== generation) return false;
    apply(language);
    return true;
  });
  queue = run.catch(() => {});
  return run;
}
