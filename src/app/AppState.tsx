import { useGetDivisions, useGetNetworks } from '@/services/lists';

/** Keeps the app-wide lists loaded, whatever screen is shown; before the language is set they would come in English. */
export function AppState({ isLanguageSet }: { isLanguageSet: boolean }): null {
  useGetNetworks(isLanguageSet);
  useGetDivisions(isLanguageSet);
  return null;
}
