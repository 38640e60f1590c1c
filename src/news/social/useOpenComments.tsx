import { useOpenSheet } from '@/components/screens/SheetHost';
import type { NewsAttributes } from '@/services/records';
import { hasNewsPlace, NewsPlace } from '../newsPlaces';

/** Opens the comments of a post over the screen; nothing where there are none. */
export function useOpenComments({ uuid, title }: Pick<NewsAttributes, 'uuid' | 'title'>): (() => void) | undefined {
  const openSheet = useOpenSheet();
  if (!uuid || !hasNewsPlace('commentsSheet')) return undefined;
  return () => openSheet((onClose) => <NewsPlace name="commentsSheet" onClose={onClose} uuid={uuid} title={title} />);
}
