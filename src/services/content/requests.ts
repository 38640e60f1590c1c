import * as v from 'valibot';
import { minute } from '@/core/times';
import { getApiUrl, getApiV2MobileUrl } from '../api/apiMode';
import { fetchToken } from '../api/fetchToken';
import { isSuccess } from '../api/listBody';
import { NotFoundError } from '@/core/NotFoundError';
import type { ContentBody, ContentOptions, FetchTokenOptions } from '../records';
import { neededList, neededNumber, neededText, optional, read, type Schema, sent } from '../schemas';

/** How long lists and single records stay fresh. */
const SHORT_LIFE = 2 * minute;

type Mode = Pick<ContentOptions, 'stage' | 'local' | 'vultr'>;

export const contentUrl = ({ stage = false, local, vultr }: Mode, path: string): string =>
  getApiUrl(stage, local, vultr) + path;

export const mobileUrl = ({ stage = false, local, vultr }: Mode, path: string): string =>
  getApiV2MobileUrl(stage, local, vultr) + path;

const pagination = sent(
  v.object({
    total: v.fallback(neededNumber, 0),
    offset: neededNumber,
    limit: neededNumber,
    has_more: optional(v.boolean()),
  }),
);
const meta = sent(v.object({ pagination, categories: sent(neededList(neededText)) }));

interface ContentAnswer<Data> {
  status: number;
  /** Absent when the service answered with an error or with something else than was asked for. */
  body: ContentBody<Data | null> | null;
}

/**
 * Asks the content service for what `data` can read; the rest of an answer is neither given nor kept. Null is the
 * service's word for nothing.
 */
export async function fetchContent<Data extends Schema>(
  url: string,
  data: Data,
  options: FetchTokenOptions,
): Promise<ContentAnswer<v.InferOutput<Data>>> {
  const schema = v.object({ data: v.nullable(data), meta, pagination });
  const answer = await fetchToken(url, {
    liveTime: SHORT_LIFE,
    ...options,
    read: (body) => read(schema, body),
  });
  const body = isSuccess(answer.status) ? (answer.data as ContentBody<v.InferOutput<Data> | null> | null) : null;
  return { status: answer.status, body };
}

/** Asks for one record by its address. */
export async function fetchRecord<Data extends Schema>(
  url: string,
  record: Data,
  options: FetchTokenOptions,
): Promise<v.InferOutput<Data>> {
  const { status, body } = await fetchContent(url, record, options);
  if (status === 404 || body?.data === null) throw new NotFoundError();
  if (!body) throw new Error('No data');
  return body.data;
}
