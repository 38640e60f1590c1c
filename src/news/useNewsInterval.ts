import { useIsSeen } from '@/core/hooks/useIsSeen';
import { minute } from '@/core/times';

/** How often news comes anew on a screen that nobody leaves, for `refetchInterval`. */
export const useNewsInterval = (): number | false => useIsSeen() && 30 * minute;
