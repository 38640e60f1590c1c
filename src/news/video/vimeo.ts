import { settings } from '@/platform/settings';

const LINKS = [
  /^(\d+)(\?.*)?$/,
  /^vimeo:\/\/(\d+)(\?.*)?$/i,
  /^(?:https?:)?(?:\/\/)?player\.vimeo\.com\/video\/(\d+)(?:\/[^?#]*)?(\?[^#]*)?(?:#.*)?$/i,
  /^(?:https?:)?(?:\/\/)?(?:www\.)?vimeo\.com\/(\d+)(\?.*)?$/i,
];

/** The player's address for a Vimeo link or id; nothing for other links, also when they mention Vimeo. */
export function getVimeoPlayerUrl(link: string): string | undefined {
  for (const pattern of LINKS) {
    const [, id, query = ''] = pattern.exec(link.trim()) ?? [];
    if (id) return `${settings.vimeoPlayerOrigin}/video/${id}${query}`;
  }
  return undefined;
}

/** The player with the app's options, those of the link first. */
export const withPlayerOptions = (url: string): string =>
  `${url}${url.includes('?') ? '&' : '?'}playsinline=1&controls=1&autopause=0&autoplay=0`;

/** Width by height of a video; nothing when Vimeo doesn't say. */
export async function getVimeoRatio(url: string, signal: AbortSignal): Promise<number | undefined> {
  try {
    const answer = await fetch(`${settings.vimeoInfoUrl}?url=${encodeURIComponent(url)}`, { signal });
    const { width, height } = (await answer.json()) as { width?: unknown; height?: unknown };
    const ratio = Number(width) / Number(height);
    return answer.ok && Number.isFinite(ratio) && ratio > 0 ? ratio : undefined;
  } catch {
    return undefined;
  }
}

type PlayerMessage = {
  event?: string;
  method?: string;
  data?: { method?: string };
  type?: string;
  tag?: string;
};

export function readMessage(text: string): PlayerMessage {
  try {
    return (JSON.parse(text) as PlayerMessage | null) ?? {};
  } catch {
    return {};
  }
}

/** Tells of touches inside the player, which the app doesn't feel. */
export const TAP_TRACER = `for (const type of ['pointerdown', 'pointerup', 'touchstart', 'touchend', 'click']) {
  document.addEventListener(type, ({ target }) => {
    const tag = (target && target.tagName) || 'unknown';
    parent.postMessage(JSON.stringify({ __VIMEO_DEBUG__: true, type: 'dom_' + type, ts: Date.now(), tag }), '*');
  }, true);
}
true;`;
