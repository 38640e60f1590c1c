import { useQueryClient } from '@tanstack/react-query';
import { useAtomValue } from 'jotai';
import { useLayoutEffect, useRef, useState } from 'react';
import { logError } from '@/core/crashLog';
import { languageAtom } from '@/core/shared/language';
import { getActiveLanguage, i18n } from '@/core/shared/text';
import { startPatience } from '@/core/times';
import { keepTrying } from '@/core/waiting';
import { outdateAnswers } from '@/services/api/fetchToken';
import { appFiles } from '@/services/watched';
import { loadTexts } from './setup';

/** Applies the chosen language to texts, dates and content. The newest choice wins. */
export function useLocalesChange(): { isChangeLoading: boolean } {
  const language = useAtomValue(languageAtom);
  const queryClient = useQueryClient();
  const [isApplied, setIsApplied] = useState(false);
  const progress = useRef({ generation: 0, applied: '' });

  useLayoutEffect(() => {
    const state = progress.current;
    const generation = ++state.generation;
    const isOutdated = () => state.generation !== generation;

    let stopTrying = () => {};
    /** A browser may lack the texts without a connection. */
    const fetchTexts = () =>
      new Promise<void>((resolve) => {
        stopTrying = keepTrying(appFiles, () =>
          loadTexts(language).then(resolve, (error: unknown) => {
            openAsItIs();
            throw error;
          }),
        );
      });

    const apply = async () => {
      await fetchTexts();
      if (isOutdated()) return;
      if (getActiveLanguage() !== language) {
        await i18n.changeLanguage(language);
        if (isOutdated()) return;
      }
      const isChange = state.applied !== '' && state.applied !== language;
      state.applied = language;
      if (isChange) {
        // Those in the language before stay: without a connection they are all that there is.
        outdateAnswers();
        // A first answer that is on its way would come in the language before.
        void queryClient.cancelQueries({ predicate: ({ state }) => state.data === undefined });
        await queryClient.invalidateQueries();
      }
    };

    const open = () => {
      if (!isOutdated()) setIsApplied(true);
    };
    const openAsItIs = () => {
      // Content is fetched in the language in force, so the next switch has to refresh it.
      state.applied ||= getActiveLanguage() ?? 'en';
      open();
    };
    // A browser may wait for the texts for long.
    const patience = setTimeout(openAsItIs, startPatience);
    void apply()
      .then(open, (error: unknown) => {
        logError(error);
        openAsItIs();
      })
      .finally(() => clearTimeout(patience));
    return () => stopTrying();
  }, [language, queryClient]);

  return { isChangeLoading: !isApplied };
}
