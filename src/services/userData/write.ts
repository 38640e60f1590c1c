import {
  getWriteMode,
  shouldWriteFirebase,
  shouldWriteMysql,
  type WriteDomain,
  type WriteMode,
} from '@/core/writeMode';
import { recordFailure } from './failures';

export type WriteSideResult = 'skipped' | 'ok' | 'error';
export type UserDataWriteResult = {
  mode: WriteMode;
  firebase: WriteSideResult;
  mysql: WriteSideResult;
  /** False only when every side that ran has failed. */
  ok: boolean;
};

type Side = () => unknown;

async function runSide(label: string, write: Side | undefined): Promise<WriteSideResult> {
  if (!write) return 'skipped';
  try {
    await write();
    return 'ok';
  } catch (error) {
    recordFailure(label, error);
    return 'error';
  }
}

/** Writes to the sides that the domain's mode names, both at once; never fails, the result tells. */
export async function writeUserData(
  domain: WriteDomain,
  { toFirebase, toMysql }: { toFirebase?: Side; toMysql?: Side },
): Promise<UserDataWriteResult> {
  const mode = getWriteMode(domain);
  const [firebase, mysql] = await Promise.all([
    runSide(`${domain}:firebase`, shouldWriteFirebase(mode) ? toFirebase : undefined),
    runSide(`${domain}:mysql`, shouldWriteMysql(mode) ? toMysql : undefined),
  ]);
  const ran = [firebase, mysql].filter((side) => side !== 'skipped');
  return { mode, firebase, mysql, ok: !ran.length || ran.includes('ok') };
}
