import { browserChoice, onConnectionChange } from '../../browser';
import type { AdError } from '../../types/ads';

const SIZES = ['468x60', '234x60', '320x50', '320x100', '300x50', '300x100'] as const;
const PLAYS = ['shown', 'none', 'late', ...SIZES] as const;

/** An ad comes, none does, it comes late, or it comes in another size than was asked for. */
type AdPlay = (typeof PLAYS)[number];

const USUAL_WAIT = 100;
const LATE = 4_000;

/** `?ads=none` and the like. */
let play: AdPlay = browserChoice('ads', PLAYS, 'shown');
let isOnline = true;
onConnectionChange((next) => (isOnline = next));

/** Late ones, which come at once when something else is asked for. */
const waiting = new Set<() => void>();

export function setAds(next: AdPlay): void {
  play = next;
  for (const answer of [...waiting]) answer();
}

/** Calls back with the size of the ad that came, or with why none did; gives what calls it off. */
export function requestAdStandIn(
  sizes: readonly string[],
  onLoaded: (size: string) => void,
  onFailed: (error: AdError) => void,
): () => void {
  const end = () => {
    clearTimeout(timer);
    waiting.delete(answer);
  };
  const answer = () => {
    end();
    if (!isOnline) onFailed({ code: 2, message: 'Network error' });
    else if (play === 'none') onFailed({ code: 3, message: 'No ad to show' });
    else onLoaded(sizes.includes(play) ? play : (sizes[0] ?? ''));
  };
  const timer = setTimeout(answer, play === 'late' ? LATE : USUAL_WAIT);
  if (play === 'late') waiting.add(answer);
  return end;
}
