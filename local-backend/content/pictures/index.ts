/*
 * Turns a request path into a media answer: a video file, embed data, a player page, an ad script
 * or a drawn picture. answerMedia tests the fixed paths one after another and leaves whatever
 * remains to draw, which reads kind, id and size from the path and hands them to one painter. SVG
 * text comes back from draw and becomes bytes in toPixels; undefined from draw ends as the shared
 * 404.
 */
import { readFile } from 'node:fs/promises';
import { matchPath, type ServiceRequest, type ServiceResponse } from '../../http.ts';
import { boxerOf, roster } from '../boxers.ts';
import { fightOf } from '../events.ts';
import { placeType } from '../places.ts';
import { postOf } from '../posts.ts';
import { LIVE, STAGE, type View } from '../season.ts';
import { random } from '../seed.ts';
import { portrait } from './boxer.ts';
import { poster } from './poster.ts';
import { productPicture } from './product.ts';
import { interiors } from './scenes.ts';
import { sponsorAd } from './sponsorAd.ts';
import { storyPicture, videoStill } from './story.ts';
import { PALETTES, svg } from './svg.ts';
import { toPixels } from './toPixels.ts';
import { VIMEO_PLAYER } from './vimeoPlayer.ts';
import { YOUTUBE_PLAYER } from './youtubePlayer.ts';

function placePicture(id: number, isThumb: boolean): string {
  // Ids beyond STAGE.idBase are folded back, so idBase + 3 gets the same interior type as 3; the
  // palette and the random details still follow the full id.
  const type = placeType((id % STAGE.idBase) - 1);
  const content = interiors[type](PALETTES[(id * 3) % PALETTES.length]!, random('place', id));
  // The thumbnail shows the middle square, x 200 to 1000 of the 1200 wide scene.
  return isThumb ? svg('200 0 800 800', 320, 320, content) : svg('0 0 1200 800', 1200, 800, content);
}

function draw(path: string, view: View): string | undefined {
  const still = matchPath('/media/vi/:id/hqdefault.jpg', path);
  if (still) return videoStill(still.id!, roster(LIVE));
  const params = matchPath('/media/:kind/:file', path) ?? matchPath('/media/:kind/:id/:file', path);
  // Splits thumb_main.jpg into the size mark and the name main; if no path matched, the empty
  // string fails here too.
  const file = /^(thumb_)?([\w-]+)\.jpg$/.exec(params?.file ?? '');
  if (!params || !file) return undefined;
  const isThumb = Boolean(file[1]);
  const name = file[2]!;
  // /media/boxers/thumb_12.jpg carries its id in the name, /media/posts/12/main.jpg in the folder.
  // A slug such as hand-wraps gives NaN, which the products case does not read.
  const id = Number(params.id ?? name);
  const season = id > STAGE.idBase ? STAGE : LIVE;
  switch (params.kind) {
    case 'boxers': {
      const boxer = boxerOf(season, id);
      return boxer && portrait(boxer, isThumb);
    }
    case 'events': {
      const fight = fightOf(season, id);
      return fight && poster(fight, isThumb);
    }
    case 'posts': {
      const post = /^(main|\d)$/.test(name) ? postOf({ ...view, season }, id) : undefined;
      return post && storyPicture(id, post.type, post.turn, post.fight.pair, name, isThumb);
    }
    case 'places':
      return id ? placePicture(id, isThumb) : undefined;
    case 'products':
      return productPicture(name, isThumb);
    default:
      return undefined;
  }
}

const CACHED = { 'Cache-Control': 'public, max-age=86400' };
const MISSING: ServiceResponse = { status: 404, body: { error: 'NOT_FOUND' } };

/** Pictures are drawn when they are asked for. Their names end in ".jpg" like on a real server; their type is PNG. */
export async function answerMedia(request: ServiceRequest, view: View): Promise<ServiceResponse> {
  if (request.method !== 'GET') return MISSING;
  if (request.path === '/media/videos/round.webm') {
    // The path is relative to the working directory of the process; a failed read becomes
    // undefined and so a 404.
    const video = await readFile('local-backend/content/pictures/round.webm').catch(() => undefined);
    return video ? { headers: { ...CACHED, 'Content-Type': 'video/webm' }, body: video } : MISSING;
  }
  if (request.path === '/media/oembed') {
    // Takes the id after v= or /video/, so watch?v=ab-1 gives ab-1; the still's address built from
    // it leads back to draw.
    const video = /(?:[?&]v=|\/video\/)([\w-]+)/.exec(request.query.get('url') ?? '')?.[1];
    const still = {
      thumbnail_url: `${view.origin}/media/vi/${video}/hqdefault.jpg`,
      thumbnail_width: 960,
      thumbnail_height: 540,
      width: 960,
      height: 540,
    };
    return video ? { headers: CACHED, body: still } : MISSING;
  }
  const player =
    (matchPath('/media/vimeo/video/:id', request.path) && VIMEO_PLAYER) ||
    (matchPath('/media/embed/:id', request.path) && YOUTUBE_PLAYER);
  if (player) {
    return { headers: { ...CACHED, 'Content-Type': 'text/html; charset=utf-8' }, body: Buffer.from(player) };
  }
  const script = /^\/media\/ads\/sponsor(_wide)?\.js$/.exec(request.path);
  if (script) {
    const headers = { ...CACHED, 'Content-Type': 'text/javascript; charset=utf-8' };
    return { headers, body: Buffer.from(sponsorAd(Boolean(script[1]))) };
  }
  const picture = draw(request.path, view);
  return picture ? { headers: { ...CACHED, 'Content-Type': 'image/png' }, body: await toPixels(picture) } : MISSING;
}
