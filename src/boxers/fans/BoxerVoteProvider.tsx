import { useAtomValue } from 'jotai';
import { createContext, use, useCallback, useMemo, useState, type ReactNode } from 'react';
import type { BoxerVoteResult } from './changeStar';
import { myVotedBoxerIdsState } from './myVotedBoxerIds';
import { toggleStar } from './toggleStar';

export type BoxerVoteContextValue = {
  /** A boxer's stars as the list knows them. */
  getCount: (boxerId: string) => number;
  /** Reads the list's stars anew. */
  refetch: () => Promise<unknown>;
  toggle: typeof toggleStar;
  toggleLoading: boolean;
  myVotedBoxerIds: readonly string[];
};

const BoxerVoteContext = createContext<BoxerVoteContextValue | null>(null);

/** Null outside of a list that takes votes. */
export const useBoxerVoteContext = (): BoxerVoteContextValue | null => use(BoxerVoteContext);

export function useToggleBoxerVote() {
  const [running, setRunning] = useState(0);
  const toggle = useCallback<typeof toggleStar>(async (...star): Promise<BoxerVoteResult> => {
    setRunning((count) => count + 1);
    const result = await toggleStar(...star);
    setRunning((count) => count - 1);
    return result;
  }, []);
  return { toggle, loading: running > 0 };
}

type BoxerVoteProviderProps = Pick<BoxerVoteContextValue, 'getCount' | 'refetch'> & { children: ReactNode };

/** Hands the rows of a list the fan's vote, the stars given and the boxers' counts. */
export function BoxerVoteProvider({ getCount, refetch, children }: BoxerVoteProviderProps) {
  const { toggle, loading: toggleLoading } = useToggleBoxerVote();
  const myVotedBoxerIds = useAtomValue(myVotedBoxerIdsState);
  const value = useMemo(
    () => ({ getCount, refetch, toggle, toggleLoading, myVotedBoxerIds }),
    [getCount, refetch, toggle, toggleLoading, myVotedBoxerIds],
  );
  return <BoxerVoteContext value={value}>{children}</BoxerVoteContext>;
}
