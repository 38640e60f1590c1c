import type { Translate } from '../shared/text';

/** How many blocks of at most `maxWidthItem` stand side by side. */
export const getSectionColumns = ({
  windowWidth,
  maxWidthItem,
}: {
  windowWidth: number;
  maxWidthItem: number;
}): number => Math.max(1, Math.floor(windowWidth / maxWidthItem));

type SectionEnd = {
  errorMessage?: string | null;
  hasNextSection?: boolean;
  lastElementVisible?: boolean;
  sectionsLength: number;
  t: Translate;
};

/** What stands below a sectioned list; nothing while more rows are on their way unseen. */
export function getSectionEndPlaceholderText(end: SectionEnd): string | undefined {
  if (end.errorMessage) return end.errorMessage;
  if (!end.hasNextSection) return end.t('section.end');
  return end.lastElementVisible || end.sectionsLength === 0 ? end.t('section.errors.wait') : undefined;
}
