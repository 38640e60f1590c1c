/*
 * Reads news posts from the mobile API, as a page or one by one. Both ways run the same steps:
 * fetch against a schema, map to the news record, then finish the attributes in place with
 * newsAttributesPreProcess.
 */
import { assertOkList } from '../api/listBody';
import { pathSegment, qs } from '../api/query';
import type { ContentOptions, NewsApi, NewsIdData, PostType } from '../records';
import { neededList } from '../schemas';
import { mobilePost, mobilePostListItem } from './payloads';
import { mobilePostsToNewsApi, mobilePostToNewsIdData, newsAttributesPreProcess } from './postMapper';
import { fetchContent, fetchRecord, mobileUrl } from './requests';

interface NewsParams {
  name?: string;
  offset?: number;
  limit?: number;
  posttype?: PostType | 'all';
  featured?: boolean;
}

export async function news(params: NewsParams, options: ContentOptions): Promise<{ data: NewsApi }> {
  // With `||` a limit of 0 counts as not given and becomes 20. A `featured` of false is left
  // undefined, so it doesn't ask for posts that aren't featured.
  const query = qs({
    name: params.name,
    offset: params.offset || 0,
    limit: params.limit || 20,
    posttype: params.posttype,
    featured: params.featured ? 1 : undefined,
  });
  const { status, body } = await fetchContent(
    mobileUrl(options, `/posts?${query}`),
    neededList(mobilePostListItem),
    options,
  );
  const page = mobilePostsToNewsApi(assertOkList('Posts', status, body));
  // The records are changed in place, so `page` already holds the finished posts when it is
  // returned.
  for (const { attributes } of page.data) newsAttributesPreProcess(attributes);
  return { data: page };
}

export async function newsId(id: number | string, options: ContentOptions): Promise<NewsIdData> {
  // fetchRecord throws NotFoundError for a 404 or null data and a plain error for any other
  // missing body, so the mapper below is handed a record.
  const sent = await fetchRecord(mobileUrl(options, `/posts/${pathSegment(id)}`), mobilePost, options);
  const post = mobilePostToNewsIdData(sent);
  newsAttributesPreProcess(post.attributes);
  return post;
}
