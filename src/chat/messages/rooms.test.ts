/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { startDevices, until, type Device } from '@/testing/devices';

/**
 * Filled once before the tests and shared by all three modes, so what one mode leaves in the
 * services is still there for the next.
 */
let services: Awaited<ReturnType<typeof startDevices>>;

beforeAll(async () => {
  services = await startDevices();
});

afterAll(() => services.close());

/**
 * The requires run when this function is called, not when the test file loads. The type imports
 * beside them are erased and load nothing.
 */
const loadApp = () => ({
  store: (require('@/core/store') as typeof import('@/core/store')).store,
  auth: require('@/core/shared/authState') as typeof import('@/core/shared/authState'),
  user: require('@/core/shared/userState') as typeof import('@/core/shared/userState'),
  config: require('@/platform/remoteConfig') as typeof import('@/platform/remoteConfig'),
  appState: require('@/platform/appState') as typeof import('@/platform/appState'),
  state: require('../state') as typeof import('../state'),
  rooms: require('./liveRoom') as typeof import('./liveRoom'),
  sending: require('../sending/sendMessage') as typeof import('../sending/sendMessage'),
});
type App = ReturnType<typeof loadApp>;

/**
 * The write mode is set before the sign-in, and the user is then put by hand into this device's
 * own store, the one that textsOf reads.
 */
async function openFan(person: string, mode: string): Promise<Device<App>> {
  const device = services.createDevice(loadApp);
  const { store, auth, config } = device.app;
  await config.remoteConfig.setDefaults({ mysql_write_chat: mode });
  const { user } = await device.signInAs(person);
  store.set(auth.userAuthSelect, user);
  return device;
}

/**
 * The collection has to be 'chat': for another one openRoomFeed listens to the documents whatever
 * the mode, and the "mysql" run would no longer reach the service.
 */
const roomOf = (idCollection: string) => ({ collection: 'chat', idCollection });

/** The texts that a device shows of a room, oldest first. */
const textsOf = ({ app }: Device<App>, room: string): string[] =>
  app.store
    .get(app.state.chatState(roomOf(room)))
    .chat.map(({ message }) => message)
    .reverse();

/**
 * Hands back the promise of the sending without waiting, so that a test can look at the list
 * before it is settled.
 */
const say = ({ app }: Device<App>, room: string, message: string) =>
  app.sending.sendMessage({ ...roomOf(room), message });

describe.each(['firebase', 'mysql', 'both'])('with the write mode "%s"', (mode) => {
  test('two people see the same messages, whatever one of them missed meanwhile', async () => {
    // One room for each mode, since the three runs share the same services and would otherwise
    // find each other's messages.
    const room = `room-${mode}`;
    const [mia, hiro] = [await openFan('mia', mode), await openFan('hiro', mode)];
    for (const { app } of [mia, hiro]) app.rooms.liveRoom(roomOf(room)).enter();

    // The sender's list must show the text, without its outer spaces, before the sending is over.
    const first = say(mia, room, ' one ');
    expect(textsOf(mia, room)).toEqual(['one']);
    await first;
    await until(() => textsOf(hiro, room).length === 1);

    // In the background nobody looks; more than a page arrives.
    mia.app.appState.emitAppState('background');
    // 140 is more than the 30 that the feed keeps up to date and the 100 of the longest page, so
    // coming back needs older pages too.
    const texts = Array.from({ length: 140 }, (_, index) => `text ${index}`);
    // One after the other: sent together they could arrive in another order, and the comparison
    // with the list would fail.
    for (const text of texts) await say(hiro, room, text);
    expect(textsOf(mia, room)).toEqual(['one']);
    mia.app.appState.emitAppState('active');
    // 141 is the first message and the 140 missed ones. The length is awaited first; the
    // comparison then shows that there is no gap, repetition or wrong order.
    await until(() => textsOf(mia, room).length === 141);
    expect(textsOf(mia, room)).toEqual(['one', ...texts]);
    await until(() => textsOf(hiro, room).length === 141);
    expect(textsOf(hiro, room)).toEqual(textsOf(mia, room));
  });
});
