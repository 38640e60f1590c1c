import { isNonNullable, toRecordKey } from '@/core/utils';
import type { BoxerAttributes, BoxerEvent } from '@/services/records';

/** Stands for a boxer of whom nothing is known. */
export const createBoxerEmpty = (): BoxerEvent => ({
  attributes: {
    id: 0,
    uuid: '',
    first_name: '',
    last_name: '',
    birth_date: '',
    nationality: '',
    hometown: '',
    height: 0,
    reach: 0,
    stance: '',
    won: 0,
    won_ko: 0,
    bio: '',
    image_data: null,
  },
  relations: { tags: [], posts: [], events: [] },
});

const isRecord = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** What the profile was opened with, as a boxer with an id or, when that isn't known, a uuid. */
export function createBoxerParamsExtend(params: unknown): BoxerEvent {
  const { attributes: nobody, relations: none } = createBoxerEmpty();
  if (!isRecord(params)) return { attributes: nobody, relations: none };
  const { attributes = params, relations } = params as Partial<BoxerEvent>;
  const known = Object.entries(attributes).filter(([, value]) => isNonNullable(value));
  return {
    attributes: { ...nobody, ...(Object.fromEntries(known) as Partial<BoxerAttributes>), ...toRecordKey(attributes) },
    relations: { ...none, ...relations },
  };
}
