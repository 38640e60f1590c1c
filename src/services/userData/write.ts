import {
  getWriteMode,
  shouldWriteFirebase,
  shouldWriteMysql,
  type WriteDomain,
  type WriteMode,
} from '@/core/writeMode';
import { answerPatience, longestPatience } from '@/core/times';
import { answerWithin, withTimeout } from '@/core/utils/timeout';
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

/** What the service says. Where the documents know it, too, it has ten seconds: then they stand in. */
export const answerBeside = <Answer>(mode: WriteMode, ask: (signal: AbortSignal) => Promise<Answer>): Promise<Answer> =>
  answerWithin(mode === 'mysql' ? longestPatience : answerPatience, ask);

/**
 * Waits for a write of documents or nodes, but not for a connection: without an answer in ten seconds it
 * counts as done, for the device keeps it and sends it by itself. Fails when it is refused until then.
 */
export async function writtenOrKept(write: unknown): Promise<void> {
  const written = Promise.resolve(write);
  const isWritten = await withTimeout(
    written.then(() => true),
    answerPatience,
  );
  if (isWritten !== true) written.catch((error: unknown) => recordFailure('kept write', error));
}

/** Writes to the sides that the domain's mode names, both at once; never fails, the result tells. */
export async function writeUserData(
  domain: WriteDomain,
  { toFirebase, toMysql }: { toFirebase?: Side; toMysql?: Side },
): Promise<UserDataWriteResult> {
  const mode = getWriteMode(domain);
  const toDocuments = toFirebase && (() => writtenOrKept(toFirebase()));
  const [firebase, mysql] = await Promise.all([
    runSide(`${domain}:firebase`, shouldWriteFirebase(mode) ? toDocuments : undefined),
    runSide(`${domain}:mysql`, shouldWriteMysql(mode) ? toMysql : undefined),
  ]);
  const ran = [firebase, mysql].filter((side) => side !== 'skipped');
  return { mode, firebase, mysql, ok: !ran.length || ran.includes('ok') };
}
