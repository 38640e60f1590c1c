import { isSameRecord } from '@/core/utils';
import type { NewsData, NewsIdData } from '@/services/records';
import type { NewsRouteParams } from '../feature';

/** A post as its page shows it, whether a list, a link or the service told of it. */
type ShownPost = {
  attributes: NewsData['attributes'];
  relations: Partial<NewsIdData['relations']>;
};

export function createNewsEmpty(): ShownPost {
  const now = new Date().toISOString();
  return {
    attributes: {
      id: 0,
      uuid: '',
      author_id: 0,
      title: '',
      description: '',
      slug: '',
      is_draft: 0,
      post: 0,
      post_at: now,
      created_at: now,
      updated_at: now,
    },
    relations: { tags: [] },
  };
}

/** What the page was opened with, as a post with an id or, when that isn't known, a uuid. */
export function createNewsParamsExtend(params: NewsRouteParams | undefined): ShownPost {
  const { attributes, relations } = createNewsEmpty();
  if (typeof params !== 'object' || params === null) return { attributes, relations };
  if (!('id' in params)) {
    const known = { ...attributes, ...params.attributes };
    return {
      // Messages tell the id as text.
      attributes: { ...known, id: Number(known.id) || 0 },
      relations: { ...relations, ...params.relations },
    };
  }
  const id = Number(params.id);
  if (!Number.isNaN(id)) return { attributes: { ...attributes, id }, relations };
  return { attributes: { ...attributes, uuid: typeof params.id === 'string' ? params.id : '' }, relations };
}

/** A list tells of a post's date, pictures and videos; a link or a message doesn't. */
export const isListedPost = (params: NewsRouteParams | undefined): boolean => params?.attributes?.post_at !== undefined;

/** The loaded post, and until then what is known of it. */
export function choosePost(
  asked: ShownPost,
  loaded: NewsIdData | undefined,
  from: NewsRouteParams['from'],
): { post: ShownPost; isLoaded: boolean } {
  if (loaded && isSameRecord(asked.attributes, loaded.attributes)) return { post: loaded, isLoaded: true };
  if (from !== 'notifications') return { post: asked, isLoaded: false };
  // A message's picture is not always the post's.
  const attributes = { ...asked.attributes, image_data: null, images: null, video_file: null, video_url: null };
  return { post: { ...asked, attributes }, isLoaded: false };
}
