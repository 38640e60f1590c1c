import { atom } from 'jotai';
import { keyedFamily } from '@/core/keyedFamily';
import { readPublicRecord } from './records/readPublicRecord';
import { usersState } from './state';

type ServerRecordKey = { id: string; /** Another one reads again. */ key: string };

/** Somebody's public record as the server has it now, for those who decide about a mute or a ban. */
export const usersPublicServerSelect = keyedFamily(
  ({ id, key }: ServerRecordKey) => `${id} ${key}`,
  ({ id }) => atom((get) => get(usersState(id)) ?? readPublicRecord(id, true)),
);
