import dayjs from 'dayjs';
import { isNonNullable } from '@/core/utils';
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

/** The number that an id stands for, also when a link or a message gave it as text; 0 for anything else. */
function toId(id: unknown): number {
  if (typeof id === 'number') return Number.isNaN(id) ? 0 : id;
  return typeof id === 'string' && /^\s*\d+(\.\d+)?\s*$/.test(id) ? Number(id) : 0;
}

/** What the page was opened with as an event with an id or, when that isn't known, a uuid. */
export function createFightParamsExtend(params: unknown): FightEvent {
  const empty = createFightEmpty();
  if (typeof params !== 'object' || params === null) return empty;
  const { id, uuid } = params as { id?: unknown; uuid?: unknown };
  const knownId = toId(id);
  const textId = typeof id === 'string' && !knownId && Number(id) !== 0 ? id.trim() : '';
  const knownUuid = textId || (typeof uuid === 'string' ? uuid : '');
  if (!knownId && !knownUuid) return empty;
  const known = Object.fromEntries(Object.entries(params).filter(([, value]) => isNonNullable(value)));
  return { ...empty, ...known, id: knownId, uuid: knownUuid, type: 'min' };
}

/** Whether a loaded event is the one asked for. */
export const isSameFight = (asked: FightEvent, loaded: FightEvent): boolean =>
  asked.id ? asked.id === Number(loaded.id) : asked.uuid.toLowerCase() === loaded.uuid.toLowerCase();
