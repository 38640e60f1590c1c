import { useAtomValue } from 'jotai';
import { useCallback, useEffect, useState } from 'react';
import { useAdminKeySelector } from '@/core/admin/flags';
import { nextFrame } from '@/core/utils';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { getLikeAtom, type LikedItem, type LikeState } from './state';
import { loadLike } from './store/loadLike';
import { toggleLike } from './store/toggleLike';

const unknown: LikeState = { count: 0, like: false };

type LikeOptions = LikedItem & {
  /** Asks for the likes when nobody has. */
  isGet?: boolean;
};

/** Runs work for `key`, and tells whether it still runs. */
function useWork(key: unknown) {
  const [working, setWorking] = useState<unknown>();
  const run = useCallback(
    async <T>(work: () => Promise<T>): Promise<T> => {
      setWorking(key);
      try {
        return await work();
      } finally {
        setWorking((current: unknown) => (current === key ? undefined : current));
      }
    },
    [key],
  );
  return { isRunning: working === key, run };
}

/** The likes of one item; `count` and `like` stand still while `loading`. */
export function useLike({ isGet = false, collection, id, idLike }: LikeOptions) {
  const isShowLikes = useAdminKeySelector('isShowLikes');
  const userId = useAtomValue(userAuthDocIdSelect);
  const likeAtom = getLikeAtom({ userId, collection, id, idLike });
  const state = useAtomValue(likeAtom);
  const hasLike = state !== null;
  const load = useWork(likeAtom);
  const toggle = useWork(likeAtom);
  // Listeners may be faster than the question.
  const loading = toggle.isRunning || (load.isRunning && !hasLike);

  const [shown, setShown] = useState({ likeAtom, value: unknown });
  if (shown.likeAtom !== likeAtom || (state && !loading && shown.value !== state)) {
    setShown({ likeAtom, value: state ?? unknown });
  }

  const { run } = load;
  useEffect(() => {
    if (isGet && isShowLikes && !hasLike) void run(() => loadLike({ userId, collection, id, idLike }));
  }, [isGet, isShowLikes, hasLike, run, userId, collection, id, idLike]);

  /** Answers whether the item is liked now. */
  const onLike = async (): Promise<boolean> =>
    loading
      ? shown.value.like
      : toggle.run(async () => {
          // The press shows first.
          await nextFrame();
          return toggleLike({ userId, collection, id, idLike });
        });

  return { ...shown.value, hasLike, loading, onLike, isShowLikes };
}
