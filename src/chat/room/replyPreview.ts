import { cutText } from '@/core/utils/cutText';

const EXCERPT_LENGTH = 160;

/** What a reply quotes of the message it answers. */
export const replyPreview = (message: string): string =>
  cutText(message.replace(/\s+/g, ' ').trim(), EXCERPT_LENGTH).trimEnd();
