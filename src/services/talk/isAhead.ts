import { serviceNow } from '@/core/serviceTime';
import { minute } from '@/core/times';

/** So much clocks may differ. */
export const TOLERANCE = 5 * minute;

/** Whether something is dated in the future. It shows when its time comes: lists look at what they hold again and again. */
export const isAhead = ({ created_at }: { created_at: number }): boolean => created_at > serviceNow() + TOLERANCE;
