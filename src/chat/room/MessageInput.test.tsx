/*
 * Tests the message field together with the real drafts in the shared store; only the sending is
 * mocked. The store outlives a single test, so each one signs in first.
 */
import { act, fireEvent, render, screen } from '@testing-library/react';
import { authState } from '@/core/shared/authState';
import { store } from '@/core/store';
import { sendMessage } from '../sending/sendMessage';
import { GENERAL_ROOM } from '../state';
import { addToDraft } from './addToDraft';
import { MessageInput } from './MessageInput';

jest.mock('../sending/sendMessage', () => ({ sendMessage: jest.fn() }));

const signIn = (userId: string) => act(() => store.set(authState, (state) => ({ ...state, docId: userId })));
/**
 * Begins a reply the way the sheet does, through the draft and not through the field.
 */
const answer = (userId: string, name: string) =>
  act(() => addToDraft({ ...GENERAL_ROOM, userId }, { text: '', reply: { id: name, name, message: 'Who wins?' } }));
const field = () => screen.getByRole<HTMLTextAreaElement>('textbox');

// The field takes the focus after a pause, which `runAllTimers` lets pass at once.
beforeEach(() => jest.useFakeTimers());
afterEach(() => jest.useRealTimers());

test('what can’t be sent comes back to who wrote it, for whom it was written', async () => {
  // Holds the `reject` of the latest message sent, so the test decides when sending fails.
  let refuse = (_error: Error) => {};
  jest.mocked(sendMessage).mockImplementation(() => new Promise((_, reject) => (refuse = reject)));
  signIn('mia');
  render(<MessageInput {...GENERAL_ROOM} isClosed={false} />);
  answer('mia', 'Hiro');
  fireEvent.change(field(), { target: { value: 'She does.' } });
  fireEvent.click(screen.getByRole('button', { name: 'Send' }));
  expect(field().value).toBe('');
  // A second reply is begun while the first message is still on its way; being new, it takes the
  // focus.
  answer('mia', 'Nora');
  act(() => jest.runAllTimers());
  expect(document.activeElement).toBe(field());
  // Without the blur the next focus check couldn't tell whether the returning reply had taken it.
  act(() => field().blur());
  await act(async () => refuse(new Error('offline')));
  act(() => jest.runAllTimers());
  expect(document.activeElement).not.toBe(field());
  expect(field().value).toBe('She does.');
  expect(screen.getByText('Replying to Hiro')).toBeTruthy();

  // This time the account changes before the failure: the text must go to mia's draft, ahead of
  // what she typed since, and june must see none of it.
  fireEvent.click(screen.getByRole('button', { name: 'Send' }));
  fireEvent.change(field(), { target: { value: 'In the tenth.' } });
  signIn('june');
  await act(async () => refuse(new Error('offline')));
  expect(field().value).toBe('');
  expect(screen.queryByText('Replying to Hiro')).toBeNull();
  signIn('mia');
  expect(field().value).toBe('She does.\nIn the tenth.');
});

test('a room that was closed for a moment still has what was typed; one that was left has not', () => {
  signIn('mia');
  const view = (isClosed: boolean) => <MessageInput {...GENERAL_ROOM} isClosed={isClosed} />;
  const { rerender, unmount } = render(view(false));
  answer('mia', 'Hiro');
  fireEvent.change(field(), { target: { value: 'She does.' } });
  // Closed, the component draws nothing but stays mounted, so the cleanup that empties the draft
  // doesn't run.
  rerender(view(true));
  expect(screen.queryByRole('textbox')).toBeNull();
  rerender(view(false));
  expect(field().value).toBe('She does.');
  expect(screen.getByText('Replying to Hiro')).toBeTruthy();
  // Mia is still signed in here, so leaving does empty it.
  unmount();
  render(view(false));
  expect(field().value).toBe('');
  expect(screen.queryByText('Replying to Hiro')).toBeNull();
});
