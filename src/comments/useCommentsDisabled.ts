import { useAtomValue } from 'jotai';
import { useAdminKeySelector } from '@/core/admin/flags';
import { userIsAnonymousSelect } from '@/core/shared/authState';

/** Without comments nothing is shown of them; visitors without an account only read. */
export const useCommentsDisabled = (): { isCommentsDisabled: boolean; isCommentsLock: boolean } => ({
  isCommentsDisabled: !useAdminKeySelector('isComments'),
  isCommentsLock: useAtomValue(userIsAnonymousSelect),
});
