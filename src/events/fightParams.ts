import dayjs from 'dayjs';
import { isNonNullable, toRecordKey } from '@/core/utils';
import type { FightEvent } from '@/services/records';

/** Stands for an event of which nothing is known: it starts tomorrow. */
export function createFightEmpty(): FightEvent {
  const start = dayjs().add(1, 'day');
  const finish = dayjs().add(2, 'day');
  return {
    id: 0,
    uuid: '',
    title: '',
    type: 'min',
    location: '',
    start,
    start_at: start.valueOf(),
    finish,
    finish_at: finish.valueOf(),
    created_at: '',
    updated_at: '',
    deleted_at: null,
    image_data: null,
    networks: [],
  };
}

/** What the page was opened with as an event with an id or, when that isn't known, a uuid. */
export function createFightParamsExtend(params: unknown): FightEvent {
  const empty = createFightEmpty();
  if (typeof params !== 'object' || params === null) return empty;
  const key = toRecordKey(params);
  if (!key.id && !key.uuid) return empty;
  const known = Object.fromEntries(Object.entries(params).filter(([, value]) => isNonNullable(value)));
  return { ...empty, ...known, ...key, type: 'min' };
}
