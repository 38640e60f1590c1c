import { useAtomValue } from 'jotai';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userIsAnonymousSelect } from '@/core/shared/authState';

/** Without comments nothing is shown of them; visitors without an account only read. */
export function useCommentsDisabled(): { isCommentsDisabled: boolean; isCommentsLock: boolean } {
  const isComments = useAdminKeySelector('isComments');
  const isCommentsLock = useAtomValue(userIsAnonymousSelect);
  return { isCommentsDisabled: !isComments, isCommentsLock };
}
