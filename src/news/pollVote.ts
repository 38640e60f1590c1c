import { atom } from 'jotai';
import * as v from 'valibot';
import { store } from '@/core/store';
import { getDocFromServer } from '@/platform/documents';
import { get, onValue } from '@/platform/realtime';
import { getUserPublicDoc, getUserVotesRef } from '@/services/paths';
import { outgoing } from '@/services/userData/outbox';
import { PointlessError } from '@/services/userData/refusals';
import { writeVote } from '@/services/userData/reactions';
import { writtenOrKept } from '@/services/userData/write';
import { documentsService } from '@/services/watched';
import { isMap, type VotesUser } from './polls/quizMap';

const vote = v.object({ id: v.string(), idVoted: v.string(), idVote: v.string(), userId: v.string() });
export type PollVote = v.InferOutput<typeof vote>;

/** Of the votes that are kept, those that the realtime database has in its counts. */
const counted = new Set<string>();
const keyOf = ({ id, idVoted, userId }: PollVote): string => JSON.stringify([userId, id, idVoted]);

async function countVote(own: PollVote): Promise<void> {
  const { id, idVoted, idVote, userId } = own;
  // Without a connection the votes would be those that the device knows.
  await getDocFromServer(getUserPublicDoc({ docId: userId }));
  const votes: unknown = (await get(getUserVotesRef({ userId, id }))).val();
  const given = isMap(votes) && isMap(votes[idVoted]) ? votes[idVoted] : {};
  if (given[idVote]) return;
  if (Object.values(given).includes(true)) throw new PointlessError('The fan has voted on another device.');
  const written = writeVote(own);
  counted.add(keyOf(own));
  showKept();
  await writtenOrKept(written);
}

/**
 * A vote counts for good, so one that had to wait goes out only after a look whether the fan has voted on another
 * device meanwhile. The realtime database would send it without.
 */
export const pollVote = outgoing('vote', {
  label: 'vote',
  params: vote,
  subjectOf: ({ id, idVoted }) => `vote:${id}:${idVoted}`,
  service: documentsService,
  send: (own) =>
    countVote(own).finally(() => {
      // It may be kept no longer then.
      setTimeout(() => {
        counted.delete(keyOf(own));
        showKept();
      });
    }),
});

const readKept = () => pollVote.kept().map((own) => ({ ...own, isCounted: counted.has(keyOf(own)) }));

/** The votes that this device has shown and others don't know yet. */
export const keptVotesState = atom(readKept());
const showKept = (): void => store.set(keptVotesState, readKept());

/** Shows at once; fails when it is refused within ten seconds. */
export function keepVote(own: PollVote): Promise<void> {
  const kept = pollVote.keep(own);
  showKept();
  return writtenOrKept(kept);
}

/** The user's choices in a poll, with those that are still kept here. */
export function followOwnVotes(
  { id, userId }: Pick<PollVote, 'id' | 'userId'>,
  take: (votes: VotesUser) => void,
  onError?: (error: Error) => void,
): () => void {
  let told: VotesUser | undefined;
  const tell = () => {
    const kept = store.get(keptVotesState).filter((own) => own.id === id && own.userId === userId);
    if (!told && !kept.length) return;
    const votes = { ...told };
    for (const own of kept) votes[own.idVoted] ??= { [own.idVote]: true };
    take(votes);
  };
  const stops = [
    onValue(
      getUserVotesRef({ id, userId }),
      (node) => {
        const found: unknown = node.val();
        told = isMap(found) ? (found as VotesUser) : {};
        tell();
      },
      onError,
    ),
    store.sub(keptVotesState, tell),
  ];
  return () => stops.forEach((stop) => stop());
}
