import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { store } from '@/core/store';
import { readPublicRecord } from './records/readPublicRecord';
import { usersState } from './state';

type ServerRecordKey = { id: string; /** Another one reads again. */ key: string };

/**
 * Somebody's public record as the server has it now, for those who decide about a mute or a ban. What is read, and what
 * an own press changes afterwards, everybody else here sees, too.
 */
export const usersPublicServerSelect = keyedFamily(
  ({ id, key }: ServerRecordKey) => `${id} ${key}`,
  ({ id }) => {
    const known = usersState(id);
    const before = store.get(known);
    const read = atom(async () => {
      try {
        const record = await readPublicRecord(id, true);
        store.set(known, (now) => (now === before ? record : now));
        return record;
      } catch (error) {
        if (before) return before;
        throw error;
      }
    });
    return atom((get) => {
      const now = get(known);
      return now === null || now === before ? get(read) : now;
    });
  },
);
