/*
 * Plays the dock through as a user would, with a simulated keyboard and simulated alerts. `show`
 * mounts a provider with two targets, "root" and "reply", and returns a function that draws it
 * again with other props. The tests then press, type and send, and look at the field, the focus,
 * the alerts and the labels of the targets. Those labels tell what is being answered: "root
 * dimmed" means that something other than the root is.
 */
import { act, fireEvent, render, screen, waitFor } from '@testing-library/react';
import { useRef, type ReactNode, type RefObject } from 'react';
import { TextInput } from 'react-native';
import { timeout } from '@/core/utils/timeout';
import { setSession, type Session } from '@/platform/localServices/session';
import { systemUi } from '@/platform/standIns/systemUi';
import { emitKeyboard, keyboard } from '@/platform/keyboard';
import {
  ANSWERED_IS_GONE,
  InputFixedContainer,
  InputFixedProvider,
  NOT_SIGNED_IN,
  useInputFixedId,
  useSentInView,
} from '.';

type Send = (text: string) => Promise<unknown>;

function Target({ id, title, onSend }: { id: string; title?: string; onSend: Send }) {
  const ref = useRef(null);
  const { onSetInputFixedId, invisibleInputFixedId } = useInputFixedId({ id, title, onSend, ref });
  return <button onClick={onSetInputFixedId}>{`${id}${invisibleInputFixedId ? ' dimmed' : ''}`}</button>;
}

/**
 * Stands for a drawn comment. It comes into view when its `id` equals what `onSend` resolved to.
 */
function Row({ id }: { id: string }) {
  const ref = useRef(null);
  useSentInView(id, ref);
  return <p ref={ref}>{id}</p>;
}

const Lock = () => <p>Locked</p>;
const scrollTo = jest.fn<Promise<void>, [{ ref: RefObject<unknown> }]>(async () => {});
/**
 * Gives each `show` an identifier of its own. Targets and drafts are kept by identifier outside
 * the components, so a reused one would carry text from one test into the next.
 */
let identifiers = 0;

/** A screen, or a sheet, with a root target and a reply. */
function show({ isModal = false, onSend }: { isModal?: boolean; onSend: Send }) {
  const identifier = `screen-${(identifiers += 1)}`;
  // The defaults apply anew on each call: a plain `redraw()` is focused and unlocked and has no
  // extra rows, whatever was passed before.
  const draw = ({
    focused = true,
    lockSend = false,
    more,
  }: { focused?: boolean; lockSend?: boolean; more?: ReactNode } = {}) => (
    <InputFixedProvider {...{ identifier, focused, lockSend }} defaultInputId="root" LockSendElement={Lock}>
      <Target id="root" onSend={onSend} />
      <Target id="reply" title="Mia" onSend={onSend} />
      <InputFixedContainer onScrollOffset={scrollTo} isModal={isModal} onSendRoot={onSend} />
      {more}
    </InputFixedProvider>
  );
  const { rerender } = render(draw());
  return (props?: Parameters<typeof draw>[0]) => rerender(draw(props));
}

const field = () => screen.getByRole<HTMLTextAreaElement>('textbox');
const type = (text: string) => fireEvent.change(field(), { target: { value: text } });
/**
 * The async `act` also lets promises started by the click move on before the test continues.
 */
const press = (name: string) => act(async () => fireEvent.click(screen.getByText(name)));
const send = () => act(async () => fireEvent.click(screen.getByRole('button', { name: 'Send' })));
const pressAlert = () => act(() => systemUi.press('OK'));
const alertText = () => systemUi.dialogs().map(({ message }) => message);

/**
 * A height of 0 emits no frame at all, which stands for a keyboard that has gone.
 */
const playKeyboard = (height: number) =>
  act(() => emitKeyboard(height ? { screenX: 0, screenY: 500, width: 390, height } : undefined));

// The simulated keyboard is shared by all tests, so one left up would still be there in the next.
afterEach(() => playKeyboard(0));

test('hands the trimmed text to its target once, and closes', async () => {
  // Replaced by the promise's own resolver once `onSend` is called, so the test decides when the
  // send ends.
  let settle = () => {};
  const onSend = jest.fn<Promise<void>, [string]>(() => new Promise((resolve) => (settle = resolve)));
  show({ onSend });
  await press('reply');
  expect(document.activeElement).toBe(field());
  expect(screen.getByText('root dimmed')).toBeTruthy();
  // The header's text and its close icon carry the same label.
  expect(screen.getAllByRole('button', { name: 'Cancel reply' })).toHaveLength(2);
  // The button shows for spaces too, but sending them must not reach the target. The single call
  // expected at the end proves it.
  type('   ');
  await send();
  type(' Well said! ');
  await send();
  expect(screen.queryByRole('button', { name: 'Send' })).toBeNull();
  expect(screen.getByRole('progressbar', { name: 'Sending comment…' })).toBeTruthy();
  expect(field().readOnly).toBe(true);
  await act(async () => settle());
  expect(onSend.mock.calls).toEqual([['Well said!']]);
  expect([field().value, screen.getByText('root').textContent]).toEqual(['', 'root']);
  expect(screen.queryByRole('button', { name: 'Cancel reply' })).toBeNull();
});

// The two known messages have texts of their own; any other gets the general one.
test.each([
  [NOT_SIGNED_IN, 'You need to be signed in to post a comment.'],
  [ANSWERED_IS_GONE, 'This comment is no longer available.'],
  ['anything', 'Something went wrong while posting. Check your connection and try again.'],
])('tells of the failure %s and keeps text and target', async (message, told) => {
  const redraw = show({ onSend: () => Promise.reject(new Error(message)) });
  await press('reply');
  type('Well said!');
  await send();
  expect(alertText()).toEqual([told]);
  await pressAlert();
  // Leaves the screen and comes back, which must not cost the refused text or its target.
  redraw({ focused: false });
  redraw();
  expect([field().value, field().readOnly]).toEqual(['Well said!', false]);
  expect(screen.getByText('root dimmed')).toBeTruthy();
});

test('what was typed waits with its target while another screen is open, and takes no keyboard', async () => {
  const redraw = show({ onSend: async () => {} });
  await press('reply');
  redraw({ focused: false });
  redraw();
  // Nothing was typed, so the target was dropped on leaving and the root is no longer dimmed.
  expect(screen.getByText('root')).toBeTruthy();
  await press('reply');
  type('Well said!');
  redraw({ focused: false });
  redraw();
  expect([field().value, document.activeElement === field()]).toEqual(['Well said!', false]);
  expect(screen.getByText('root dimmed')).toBeTruthy();
  // For the root it waits in its place.
  await press('root dimmed');
  redraw({ focused: false });
  redraw();
  // The reply isn't dimmed, so the root was let go although its text stayed. Pressing the root
  // brings the text back.
  expect(screen.getByText('reply')).toBeTruthy();
  await press('root');
  expect(field().value).toBe('Well said!');
});

test('what was sent comes into view once it is drawn, and only then', async () => {
  // The key of the row to come: `Row` registers under the same "new" below.
  const redraw = show({ onSend: async () => 'new' });
  redraw({ more: <Row id="old" /> });
  await press('reply');
  type('Well said!');
  await send();
  const rows = ['old', 'new'].map((id) => <Row key={id} id={id} />);
  redraw({ more: rows });
  // Compares with the element on screen at the time of the check. The ref of an unmounted row is
  // null by then, so an earlier call no longer counts. Use it only while "new" is drawn, as a row
  // that isn't found is null as well.
  const broughtIn = () => scrollTo.mock.calls.filter(([{ ref }]) => ref.current === screen.queryByText('new'));
  await waitFor(() => expect(broughtIn()).toHaveLength(1));
  redraw();
  redraw({ more: rows });
  // Longer than the 400 ms the dock waits before it reveals a sent row, so a second scroll would
  // have happened by now.
  await act(() => timeout(500));
  // The row that comes back is another one.
  expect(broughtIn()).toEqual([]);
});

test('what can’t be sent goes back to whom it was for, though somebody else was chosen meanwhile', async () => {
  let refuse = (_error: Error) => {};
  const onSend = jest.fn<Promise<void>, [string]>(() => new Promise((_, reject) => (refuse = reject)));
  show({ onSend });
  await press('reply');
  type('Well said!');
  await send();
  // Picks the root while the reply is still being sent; the refusal has to bring back both the
  // text and the reply.
  await press('root dimmed');
  await act(async () => refuse(new Error('offline')));
  await pressAlert();
  expect(field().value).toBe('Well said!');
  expect(screen.getByText('root dimmed')).toBeTruthy();
});

test('the next person hears nothing of what the one before couldn’t send', async () => {
  const signIn = (uid: string) => setSession({ account: { uid } } as Session);
  signIn('mia');
  let refuse = (_error: Error) => {};
  show({ onSend: () => new Promise((_, reject) => (refuse = reject)) });
  await press('reply');
  type('Well said!');
  await send();
  // The account changes while the send is open, so the refusal arrives when its author is no
  // longer signed in.
  signIn('june');
  await act(async () => refuse(new Error('offline')));
  expect(alertText()).toEqual([]);
  setSession(null);
});

test('what is sent at last leaves the keyboard to the screen that is open by then', async () => {
  let settle = () => {};
  const redraw = show({ onSend: () => new Promise<void>((resolve) => (settle = resolve)) });
  await press('reply');
  type('Well said!');
  await send();
  // The dock's screen goes to the back while the send is open, and another field takes the focus.
  // The finished send must clear the draft without moving that focus.
  redraw({ focused: false, more: <TextInput aria-label="elsewhere" /> });
  act(() => screen.getByLabelText('elsewhere').focus());
  await act(async () => settle());
  expect(screen.queryByDisplayValue('Well said!')).toBeNull();
  expect(document.activeElement).toBe(screen.getByLabelText('elsewhere'));
});

describe('in a sheet', () => {
  test('the first touch is for the root, until a keyboard goes from an empty field', async () => {
    const onSend = jest.fn(async () => {});
    show({ isModal: true, onSend });
    // Focuses the field with no target picked before, which in a sheet means writing to the root.
    act(() => field().focus());
    playKeyboard(300);
    expect(field().placeholder).toBe('Write a comment...');
    playKeyboard(0);
    expect(document.activeElement).not.toBe(field());
    // Undimmed, so the root was let go along with the keyboard and nothing is being answered.
    expect(screen.getByText('reply')).toBeTruthy();
    await press('reply');
    expect(field().placeholder).toBe('Write a reply...');
  });

  test('what was typed for the root can be sent without the keyboard', async () => {
    const onSend = jest.fn(async () => {});
    show({ isModal: true, onSend });
    act(() => field().focus());
    playKeyboard(300);
    type('Well said!');
    playKeyboard(0);
    // Here too the root is let go with the keyboard, yet its text stays in the field and can still
    // be sent.
    expect(screen.getByText('reply')).toBeTruthy();
    await send();
    expect(onSend).toHaveBeenCalledWith('Well said!');
    expect(field().value).toBe('');
  });

  test('a keyboard that goes drops nothing that was typed, is being sent or was refused', async () => {
    let refuse = (_error: Error) => {};
    const redraw = show({ isModal: true, onSend: () => new Promise((_, reject) => (refuse = reject)) });
    // The text, and whether the reply is still the target.
    const kept = () => [field().value, screen.queryByText('root dimmed') !== null];
    await press('reply');
    playKeyboard(300);
    type('Well said!');
    await send();
    // The keyboard goes three times in this test: during the send, after the refusal and while
    // sending is locked.
    playKeyboard(0);
    expect(kept()).toEqual(['Well said!', true]);
    await act(async () => refuse(new Error('offline')));
    await pressAlert();
    playKeyboard(300);
    playKeyboard(0);
    expect(kept()).toEqual(['Well said!', true]);
    await press('root dimmed');
    // With sending locked the text can't go out, but it has to survive the keyboard's leaving all
    // the same.
    redraw({ lockSend: true });
    type('Later');
    playKeyboard(300);
    playKeyboard(0);
    expect(field().value).toBe('Later');
    expect(keyboard.isVisible()).toBe(false);
  });
});
