import { useCallback, useSyncExternalStore } from 'react';
import { useIsSeen } from '@/core/hooks';
import { serviceNow } from '@/core/serviceTime';
import { times } from '@/core/times';

const CHECK = 10 * times.second;

function subscribe(check: () => void): () => void {
  const timer = setInterval(check, CHECK);
  return () => clearInterval(timer);
}

const stayStill = () => () => {};

/** Whether a room takes no more messages; one without a closing time always does. */
export function useIsRoomClosed(closesAt: number | undefined): boolean {
  const isClosed = useCallback(() => closesAt !== undefined && serviceNow() > closesAt, [closesAt]);
  return useSyncExternalStore(useIsSeen() ? subscribe : stayStill, isClosed);
}
