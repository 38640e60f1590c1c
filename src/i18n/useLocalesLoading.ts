import { useQuery } from '@tanstack/react-query';
import { translationsReady } from './setup';

/** True until the texts are ready. */
export function useLocalesLoading(): boolean {
  const { isPending } = useQuery({
    queryKey: ['i18n'],
    queryFn: () => translationsReady.then(() => true),
  });
  return isPending;
}
