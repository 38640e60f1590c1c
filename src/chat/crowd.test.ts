/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { crowd, personAt, readFurtherUp, talk, toTheFirst, untilAllSee, untilNewestShow } from '@/testing/crowd';
import { devicesForAll } from '@/testing/devices';
import { begin, loadSession } from '@/testing/session';

/** Few, so that they are let go and read again all the time. */
jest.mock('@/services/talk/liveList/mostKept', () => ({ MOST_KEPT: 50 }));

const services = devicesForAll();
// Ten minutes for each test, since whole crowds talk in them.
jest.setTimeout(600_000);

/**
 * The modules are required when the function runs, not imported with the file, so that loading
 * them is left to the device. The `typeof import` types cost nothing at run time.
 */
const loadApp = () => ({
  ...loadSession(),
  appState: require('@/platform/appState') as typeof import('@/platform/appState'),
  keyValue: require('@/platform/keyValue') as typeof import('@/platform/keyValue'),
  rooms: require('./room/liveRoom') as typeof import('./room/liveRoom'),
  sending: require('./sending/sendMessage') as typeof import('./sending/sendMessage'),
});

const roomOf = (idCollection: string) => ({ collection: 'chat', idCollection });

/**
 * Opens the app for one person, who enters the given room and the general one. Only the given room
 * can be left again; the general one stays entered to the end.
 */
async function openFan(person: string, mode: string, room: string) {
  const device = await begin(services.createDevice(loadApp), mode, person);
  const { store, appState, keyValue, rooms, sending } = device.app;
  const outbox = keyValue.createKeyValueStore('outbox');
  const enter = (id: string) => rooms.liveRoom(roomOf(id)).enter(rooms.WINDOW);
  let leave = enter(room);
  enter('general');
  const { state, addReader } = rooms.liveRoom(roomOf(room));
  return {
    device,
    readFurtherUp: () =>
      readFurtherUp(person, {
        said: () => store.get(state).items.map(({ message: text, ...said }) => ({ ...said, text })),
        // The unsubscribe function is dropped, so the listener stays for the rest of the test.
        onChange: (listener) => void store.sub(state, listener),
        addReader,
      }),
    emitAppState: appState.emitAppState,
    unsent: () => outbox.getAllKeys().length,
    say: (message: string) => sending.sendMessage({ ...roomOf(room), message }),
    // Moves the fan to another room and gives the function that brings them back. Coming back
    // stores the new `leave`, so that the next trip ends the current stay and not one that is
    // already over.
    goElsewhere() {
      leave();
      const leaveOther = enter('gym-talk');
      return () => {
        leaveOther();
        leave = enter(room);
      };
    },
    views: [room, 'general'].map((id) => ({
      name: `${person} in ${id}`,
      // Reads the store at the time of the call, so the same view can be asked again until it
      // shows what is awaited.
      texts: () => store.get(rooms.liveRoom(roomOf(id)).state).items.map(({ message }) => message),
      loadOlder() {
        rooms.liveRoom(roomOf(id)).addReader(toTheFirst);
        return rooms.liveRoom(roomOf(id)).loadOlder(30);
      },
      refresh: () => rooms.liveRoom(roomOf(id)).refresh(),
    })),
  };
}

// Each mode has a room of its own, such as `crowd-both`, so one run's messages don't fill the next
// one's room.
test.each(['firebase', 'mysql', 'both'])('with the write mode "%s" nobody misses a message', async (mode) => {
  const room = `crowd-${mode}`;
  const fans = await Promise.all(
    Array.from({ length: crowd.devices }, (_, index) => openFan(personAt(index), mode, room)),
  );
  // Every third fan, from the second on (1, 4, 7 and so forth), starts reading further up before
  // the talk begins. What they lost is asked for only after it.
  const places = fans.filter((_, index) => index % 3 === 1).map((fan) => fan.readFurtherUp());
  const texts = await talk(mode, fans);
  expect(places.flatMap((lossesOf) => lossesOf())).toEqual([]);
  // This fan comes when the talk is over, and so has to get the messages by loading them, not by
  // having been there.
  const late = await openFan('nora', mode, room);
  await untilAllSee(
    texts,
    fans.flatMap(({ views }) => views),
  );
  // The first fan's list gives the order to compare with, without texts that aren't part of this
  // talk.
  const order = fans[0]!.views[0]!.texts().filter((text) => texts.includes(text));
  for (const view of late.views) await untilNewestShow(order, view);
});
