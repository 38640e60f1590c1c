import { isNonNullable, toRecordKey } from '@/core/utils';
import { unknownBoxer } from '@/services/content/unknownBoxer';
import type { BoxerAttributes, BoxerEvent } from '@/services/records';

/** Stands for a boxer of whom nothing is known. */
export const createBoxerEmpty = (): BoxerEvent => ({
  attributes: { ...unknownBoxer },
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
