import { useLayoutEffect, useState } from 'react';
import { getAspectRatio, getAspectRatioCache } from '../utils/imageSizes';

const UNKNOWN = 1.25;

/** Width by height of a remote picture, measured once for each address; `unknown` until then. */
export function useAspectRatioURL(url: string | null | undefined, unknown = UNKNOWN): number {
  const [measured, setMeasured] = useState<{ url: string; aspect: number }>();
  useLayoutEffect(() => {
    if (!url) return undefined;
    let isCurrent = true;
    getAspectRatio(url).then(
      ({ aspect }) => isCurrent && setMeasured({ url, aspect }),
      () => {},
    );
    return () => {
      isCurrent = false;
    };
  }, [url]);
  if (!url) return unknown;
  return measured?.url === url ? measured.aspect : (getAspectRatioCache(url)?.aspect ?? unknown);
}
