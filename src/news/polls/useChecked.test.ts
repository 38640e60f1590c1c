/*
 * Runs `vote` against the real store with a mocked write, to show when a press becomes a vote.
 * Each case puts a poll into the store under its own id, presses an option, and compares the
 * answer with the number of writes. The session is set once for all cases, so the voter is 'mia'
 * throughout.
 */
import { asked } from '@/core/shared/asked';
import { store } from '@/core/store';
import { setSession, type Session } from '@/platform/localServices/session';
import { writeVote } from '@/services/userData';
import { quizState } from '../state';
import { quizzesFightToQuiz, type VotesUser } from './quizMap';
import { vote } from './useChecked';

// Only the write is replaced. The sign-in check and the handling of a failed write stay real, and
// `vote` depends on both.
jest.mock('@/services/userData', () => ({
  ...jest.requireActual('@/services/userData'),
  writeVote: jest.fn(),
}));
const write = jest.mocked(writeVote);

const option = (uuid: string) => ({ attributes: { uuid, text: uuid } });
const question = { attributes: { uuid: 'winner', title: 'Who wins?' }, relations: { options: ['a', 'b'].map(option) } };

// A visitor, whose votes go out at once.
beforeAll(() => setSession({ account: { uid: 'mia', isAnonymous: true } } as Session));

/** A poll as somebody has it on the screen. */
function show(id: string, voter: string | null, votesUser: VotesUser = {}) {
  // The mock is shared by all cases, so calls and queued failures of an earlier one must go before
  // anything is counted.
  write.mockReset();
  const quiz = quizzesFightToQuiz([question as unknown as Parameters<typeof quizzesFightToQuiz>[0][0]]);
  store.set(quizState(id), { quiz, votesUser, voter });
  return (idVote: string) => asked((me) => vote(me, { id, idVoted: 'winner', idVote }));
}

// While 'a' is under way, its key in the running set turns 'b' away with false. The failure clears
// that key, so the second 'b' is written.
test('quick presses on two options are one vote, and a failed one can be tried again', async () => {
  const press = show('quick', 'mia');
  write.mockRejectedValueOnce(new Error('Refused'));
  expect(await Promise.allSettled([press('a'), press('b')])).toMatchObject([{ status: 'rejected' }, { value: false }]);
  expect(await press('b')).toBe(true);
  expect(write.mock.calls.map(([{ idVote }]) => idVote)).toEqual(['a', 'b']);
});

// The question has only 'a' and 'b'. A stored vote for 'c' matches no option, so it doesn't block
// a new one.
test.each<[string, string | null, VotesUser, boolean]>([
  ['after a vote', 'mia', { winner: { b: true } }, false],
  ['after a vote for an option that is gone', 'mia', { winner: { c: true } }, true],
])('a press %s', async (name, voter, votesUser, counts) => {
  expect(await show(name, voter, votesUser)('a')).toBe(counts);
  expect(write).toHaveBeenCalledTimes(Number(counts));
});

test.each<[string, VotesUser, boolean]>([
  ['counts', {}, true],
  ['gives way to an earlier one that turns up', { winner: { b: true } }, false],
])('a press before the earlier votes are known %s', async (name, votesUser, counts) => {
  // The stored vote for 'b' belongs to 'rex', so it neither blocks mia's press nor lets it
  // through: the press waits.
  const pressed = show(name, 'rex', { winner: { b: true } })('a');
  expect(write).not.toHaveBeenCalled();
  // Naming 'mia' as the voter ends the wait, and the votes are then checked a second time before
  // the write.
  store.set(quizState(name), (known) => ({ ...known, votesUser, voter: 'mia' }));
  expect(await pressed).toBe(counts);
  expect(write).toHaveBeenCalledTimes(Number(counts));
});
