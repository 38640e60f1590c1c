/*
 * Picks the player for a link: Vimeo's if an address for it can be made, else the one for files.
 */
import { VideoFile } from './VideoFile';
import { getVimeoPlayerUrl } from './vimeo';
import { VimeoPlayer } from './VimeoPlayer';

type BlockVideoProps = {
  /** A link to Vimeo or to a video file. */
  uri: string | null | undefined;
  borderRadius?: number;
};

export function BlockVideo({ uri, borderRadius = 18 }: BlockVideoProps) {
  const link = uri?.trim();
  if (!link) return null;
  const vimeoUrl = getVimeoPlayerUrl(link);
  return vimeoUrl ? (
    <VimeoPlayer vimeoUrl={vimeoUrl} borderRadius={borderRadius} />
  ) : (
    <VideoFile uri={link} borderRadius={borderRadius} />
  );
}
