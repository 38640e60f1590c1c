/*
 * Renders the poll section over a fake vote store and checks which poll it shows as votes come in.
 * The realtime mock keeps the callbacks under each poll's uuid, so a test decides when a vote node
 * answers, fails or stays silent. Fake timers move the pause after an answer and the patience with
 * silent nodes.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { NavigationContainer } from '@react-navigation/native';
import { authState } from '@/core/shared/authState';
import { store } from '@/core/store';
import type { DataSnapshot } from '@/platform/realtime';
import type { NewsData } from '@/services/records';
import { REVEAL_PATIENCE } from '../reveal';
import { PollOfTheDay } from './PollOfTheDay';
import { userHasVote } from './votes';

type Node = { answer: (value: unknown) => void; fail: () => void };
/**
 * Jest lifts the jest.mock calls above the imports and lets their factories use outer variables
 * only when the name starts with "mock".
 */
const mockNodes: Record<string, Node> = {};
jest.mock('@/services/paths', () => ({ getUserVotesRef: ({ id }: { id: string }) => id }));
jest.mock('@/platform/realtime', () => ({
  // The mocked getUserVotesRef returns the bare id, so that is the key here. Subscribing again
  // replaces the entry, and answers then reach the newest callbacks.
  onValue(id: string, next: (node: DataSnapshot) => void, fail: () => void) {
    mockNodes[id] = { answer: (value) => next({ val: () => value } as DataSnapshot), fail };
    return () => {};
  },
}));
jest.mock('@/news/Voted', () => ({ Voted: ({ id }: { id: string }) => <p data-testid="poll">{id}</p> }));

const poll = (uuid: string) => ({ attributes: { uuid }, relations: { quizzes: [{}] } }) as unknown as NewsData;
const VOTE = { question: { option: true } };

const onSettled = jest.fn();
function show(ids: string[]) {
  onSettled.mockClear();
  const home = (polls: NewsData[]) => (
    <NavigationContainer>
      <PollOfTheDay polls={polls} onSettled={onSettled} />
    </NavigationContainer>
  );
  const { rerender } = render(home(ids.map(poll)));
  return (next: string[]) => rerender(home(next.map(poll)));
}
const shown = () => screen.queryByTestId('poll')?.textContent;
const answer = (answers: Record<string, unknown>) =>
  act(() => Object.entries(answers).forEach(([id, value]) => mockNodes[id]?.answer(value)));
const wait = (time: number) => act(() => jest.advanceTimersByTime(time));

beforeEach(() => {
  jest.useFakeTimers();
  store.set(authState, { ...store.get(authState), docId: 'mia' });
});
afterEach(() => jest.useRealTimers());

test('what counts as a vote', () => {
  // Only a truthy option inside an object inside the node counts. In { question: true } the choice
  // has no object around it, so it is no vote.
  expect([VOTE, { question: { option: false } }, {}, null, 'yes', { question: true }].map(userHasVote)).toEqual([
    true,
    ...Array(5).fill(false),
  ]);
});

test('one unanswered poll after the other, at once or after a pause', () => {
  show(['a', 'b', 'c', 'd']);
  answer({ a: VOTE, b: null, c: null });
  // The votes in d are still unknown, so nothing is chosen yet, although b and c are known to be
  // open.
  expect([shown(), onSettled.mock.calls.length]).toEqual([undefined, 0]);
  answer({ d: null });
  expect([shown(), onSettled.mock.calls.length > 0]).toEqual(['b', true]);

  answer({ b: VOTE });
  wait(4999);
  expect(shown()).toBe('b');
  wait(1);
  expect(shown()).toBe('c');
  answer({ c: VOTE });
  act(() => void fireEvent.click(screen.getByTestId('home_poll_next')));
  expect(shown()).toBe('d');

  answer({ d: VOTE });
  expect(screen.queryByTestId('home_poll_next')).toBeNull();
  wait(5000);
  expect(shown()).toBeUndefined();
});

test('stays where it is while newer polls come', () => {
  const update = show(['a', 'b']);
  answer({ a: null, b: null });
  // The new poll's votes are unknown at first, which unsettles the list, but a is still in it and
  // stays. Only when a leaves the list is the choice made again from the top.
  update(['new', 'a', 'b']);
  expect(shown()).toBe('a');
  answer({ new: null });
  expect(shown()).toBe('a');
  update(['new', 'b']);
  expect(shown()).toBe('new');
});

test('a poll whose votes can’t be read is passed over', () => {
  show(['a', 'b', 'c']);
  // A failure puts null for a, and the end of the patience puts null for b. Both count as known
  // but not as open, which leaves c.
  act(() => mockNodes.a?.fail());
  answer({ c: null });
  expect(onSettled).not.toHaveBeenCalled();
  // The second never answers.
  wait(REVEAL_PATIENCE);
  expect([shown(), onSettled.mock.calls.length > 0]).toEqual(['c', true]);
});

test('without a user every poll is open', () => {
  // Without a user no votes are followed and each poll counts as open, so a poll shows before any
  // node has answered.
  store.set(authState, { ...store.get(authState), docId: null });
  show(['a', 'b']);
  expect(shown()).toBe('a');
});
