import { useEffect, useState } from 'react';
import { onPictureBack } from './pictureHosts';

/** Remembers that a picture has failed until its host is back. Then another `turn` begins, in which to ask for it again. */
export function useFailedPicture(uri: string | null | undefined) {
  const [{ failed, turn }, setState] = useState<{ failed?: string; turn: number }>({ turn: 0 });
  const hasFailed = Boolean(uri) && failed === uri;
  useEffect(
    () => (uri && hasFailed ? onPictureBack(uri, () => setState({ turn: turn + 1 })) : undefined),
    [uri, hasFailed, turn],
  );
  return { hasFailed, turn, onFailed: () => setState({ failed: uri ?? undefined, turn }) };
}
