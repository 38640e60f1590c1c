import { fetchToken } from '../api/fetchToken';
import { assertOkList, isRecord } from '../api/listBody';
import { pathSegment, qs } from '../api/query';
import type { ContentOptions, NewsApi, NewsIdData, PostType } from '../records';
import type { MobilePost, MobilePostListItem } from './payloads';
import { mobilePostsToNewsApi, mobilePostToNewsIdData, newsAttributesPreProcess } from './postMapper';
import { mobileUrl, SHORT_LIFE } from './requests';

export interface NewsParams {
  name?: string;
  offset?: number;
  limit?: number;
  posttype?: PostType | 'all';
  featured?: boolean;
}

export async function news(params: NewsParams, options: ContentOptions): Promise<{ data: NewsApi }> {
  const query = qs({
    name: params.name,
    offset: params.offset || 0,
    limit: params.limit || 20,
    posttype: params.posttype,
    featured: params.featured ? 1 : undefined,
  });
  const { status, data } = await fetchToken(mobileUrl(options, `/posts?${query}`), {
    liveTime: SHORT_LIFE,
    ...options,
  });
  const page = mobilePostsToNewsApi(assertOkList<MobilePostListItem>('Posts', status, data));
  for (const { attributes } of page.data) newsAttributesPreProcess(attributes);
  return { data: page };
}

/** A post's page; null when there is none or anything fails. */
export async function newsId(id: number | string, options: ContentOptions): Promise<NewsIdData | null> {
  try {
    const { data } = await fetchToken(mobileUrl(options, `/posts/${pathSegment(id)}`), {
      liveTime: SHORT_LIFE,
      ...options,
    });
    if (!isRecord(data) || !data.data) return null;
    const post = mobilePostToNewsIdData(data.data as unknown as MobilePost);
    newsAttributesPreProcess(post.attributes);
    return post;
  } catch {
    return null;
  }
}
