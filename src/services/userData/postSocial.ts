/*
 * Looks up the social numbers of posts, joining lookups for the same back-end and viewer into
 * shared requests. The viewer is noted at the lookup and compared before and after the request, so
 * an account change makes the lookup fail instead of showing somebody else's likes.
 */
import DataLoader from 'dataloader';
import * as v from 'valibot';
import type { ApiMode } from '@/core/admin/flags';
import { timeout } from '@/core/utils/timeout';
import { getApiUrl } from '../api/apiMode';
import { list, neededNumber, neededText, read } from '../schemas';
import { apiRequest, getIdentifiedUser, UserDataApiError, withBody } from './client';

/** The social numbers of one post, as its viewer sees them. */
const postSocial = v.object({
  target_id: neededText,
  like_count: neededNumber,
  comment_count: neededNumber,
  liked: v.boolean(),
});
export type PostSocial = v.InferOutput<typeof postSocial>;

type SocialContext = { mode: ApiMode; viewer: string | null };
type Found = Map<string, PostSocial>;

const GATHERING = 16;
const CHUNK = 50;
const NOT_OFFERED = [404, 405, 501];

/** Gathers lookups that come close together, and asks for many posts at once. */
export function createPostSocialBatcher<Context>(
  keyOf: (context: Context) => string,
  fetchChunk: (ids: readonly string[], context: Context) => Promise<Found>,
) {
  const gathering = new Map<string, DataLoader<string, PostSocial | undefined>>();

  function start(key: string, context: Context) {
    // The loader leaves the map before its batches go out: later lookups start a new one and get
    // fresh numbers, not its cached ones.
    const gathered = timeout(GATHERING).then(() => gathering.delete(key));
    const fetchAll = async (ids: readonly string[]) => {
      const found = await fetchChunk(ids, context);
      // DataLoader needs one result for each id, in the order asked; a post that wasn't found
      // gives undefined.
      return ids.map((id) => found.get(id));
    };
    // 120 different ids become requests of 50, 50 and 20, while a repeated id shares one lookup.
    const loader = new DataLoader(fetchAll, {
      maxBatchSize: CHUNK,
      batchScheduleFn: (send) => void gathered.then(send),
    });
    gathering.set(key, loader);
    return loader;
  }

  return (id: string, context: Context): Promise<PostSocial | undefined> => {
    // Contexts with equal keys share a loader, which fetches with the first one's context.
    const key = keyOf(context);
    return (gathering.get(key) ?? start(key, context)).load(id);
  };
}

const socialViewerUid = (): string | null => getIdentifiedUser()?.uid ?? null;

function checkViewer(viewer: string | null): void {
  if (socialViewerUid() !== viewer) throw new Error('Social viewer changed');
}

async function fetchPostSocial(ids: readonly string[], { mode, viewer }: SocialContext): Promise<Found> {
  checkViewer(viewer);
  try {
    const options = withBody('POST', { target_ids: ids });
    const envelope = await apiRequest('/v2/mobile/posts/social', options, mode, 'application-and-viewer');
    // `liked` belongs to the viewer asked for, who may have left meanwhile.
    checkViewer(viewer);
    const found = read(list(postSocial), envelope?.data) ?? [];
    return new Map(found.map((social) => [social.target_id, social]));
  } catch (error) {
    // With these answers the posts count as having no entry; other errors reject each lookup of
    // the chunk.
    if (error instanceof UserDataApiError && NOT_OFFERED.includes(error.status)) return new Map();
    throw error;
  }
}

const postSocialBatcher = createPostSocialBatcher<SocialContext>(
  ({ mode, viewer }) => JSON.stringify([getApiUrl(mode.stage, mode.local, mode.vultr), viewer]),
  fetchPostSocial,
);

/** Nothing when the service has no entry for the post or its id isn't one. */
export async function getPostSocial(postId: string, mode: ApiMode): Promise<PostSocial | undefined> {
  if (!/^[\w-]{1,64}$/.test(postId)) return undefined;
  return postSocialBatcher(postId, { mode, viewer: socialViewerUid() });
}
