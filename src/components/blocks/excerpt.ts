import { cutMarkdown, cutText } from '@/core/utils/cutText';
import { descriptionMin } from '@/core/utils/descriptionMin';

export const DESCRIPTION_LENGTH = 320;
export const TABLET_DESCRIPTION_LENGTH = 200;

const withDots = (text: string) => `${text.replace(/[\s.…]+$/, '')}...`;

/** What a phone block shows of a long description; a short one stays as it is. */
export function shortenDescription(description: string, isPlain = false): string {
  const short = (isPlain ? cutText : descriptionMin)(description, DESCRIPTION_LENGTH);
  return short === description ? description : withDots(short);
}

/** What a tablet block shows of a long description. */
export const getTabletExcerpt = (description: string, isPlain = false): string =>
  withDots(
    isPlain
      ? cutText(description, TABLET_DESCRIPTION_LENGTH)
      : cutMarkdown(descriptionMin(description), TABLET_DESCRIPTION_LENGTH),
  );
