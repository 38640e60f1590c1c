import { useEffect, useRef, useState } from 'react';
import { useSight } from '@/core/hooks/useIsSeen';
import type { Waiter } from '@/core/waiting';
import { fetchPicture, pictureService } from './pictureHosts';

/**
 * Remembers that a picture has failed until it can be had. Then another `turn` begins, in which to show it. It is only
 * asked for while somebody can see its screen.
 */
export function useFailedPicture(uri: string | null | undefined, fetch = fetchPicture) {
  const isSeen = useSight();
  const [{ turn, ...known }, setState] = useState({ uri, hasFailed: false, turn: 0 });
  const hasFailed = known.uri === uri && known.hasFailed;
  // A row's view goes from face to face, and comes back to one that may be there by then.
  if (known.uri !== uri) setState({ uri, hasFailed, turn });
  const waiter = useRef<Waiter>(undefined);
  useEffect(
    () => () => {
      waiter.current?.stop();
      waiter.current = undefined;
    },
    [uri],
  );

  function wait(address: string): Waiter {
    const showAgain = () =>
      setState((last) => (last.uri === address ? { uri: address, hasFailed: false, turn: last.turn + 1 } : last));
    const again = () =>
      fetch(address).then(
        (isThere) => isThere && showAgain(),
        () => created.failed(),
      );
    const created = pictureService(address).waiter(() => void again(), { isNeeded: isSeen });
    return created;
  }

  return {
    hasFailed,
    turn,
    onFailed() {
      if (!uri) return;
      setState({ uri, hasFailed: true, turn });
      waiter.current ??= wait(uri);
      // Another one in its place may fail meanwhile.
      if (!waiter.current.isWaiting()) waiter.current.failed();
    },
  };
}
