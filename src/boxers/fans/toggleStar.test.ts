/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { devicesForAll, type Device } from '@/testing/devices';

/**
 * The modules are required when this runs, and the imports above them are types only, so nothing
 * of the app is loaded before a device asks for it.
 */
function loadApp() {
  const { asked } = require('@/core/shared/asked') as typeof import('@/core/shared/asked');
  const { toggleStar } = require('./toggleStar') as typeof import('./toggleStar');
  return {
    // `asked` supplies the `me` that `toggleStar` takes first, which leaves the tests to pass just
    // the boxer and the options.
    toggleStar: (boxerId: string, options?: { onlyGive: boolean }) => asked((me) => toggleStar(me, boxerId, options)),
    paths: require('@/services/paths') as typeof import('@/services/paths'),
  };
}
type Fan = Device<ReturnType<typeof loadApp>>;

const services = devicesForAll();

/**
 * Each call makes a device of its own, so two people can act side by side in one test.
 */
async function signIn(person: string): Promise<Fan> {
  const device = services.createDevice(loadApp);
  await device.signInAs(person);
  return device;
}

/**
 * Read from the server, since a device's cache could hold a count from before somebody else's
 * star. Undefined when the boxer has no record yet.
 */
const countOf = async ({ app, documents }: Fan, boxerId: string) =>
  (await documents.getDocFromServer(app.paths.getBoxerFanCountDoc({ boxerId }))).data()?.count;

it('counts the stars that two people give at the same moment', async () => {
  const fans = await Promise.all(['hiro', 'june'].map(signIn));
  // Both transactions read and write the same count. If one overwrote the other, the count would
  // end at 1 and not at 2.
  const results = await Promise.all(fans.map(({ app }) => app.toggleStar('4711')));
  expect(results).toEqual([
    { ok: true, voted: true },
    { ok: true, voted: true },
  ]);
  expect(await countOf(fans[0]!, '4711')).toBe(2);

  const [hiro] = fans as [Fan];
  const { uid } = hiro.auth.auth().currentUser!;
  const { app, documents } = hiro;
  const read = async (reference: Parameters<typeof documents.getDoc>[0]) =>
    (await documents.getDocFromServer(reference)).data();
  // The time of the vote differs with each run, so any text will do.
  const given = { votedBoxers: [{ boxerId: '4711', votedAt: expect.any(String) }] };
  // The public record also carries the stars left to give; the private one is checked for the
  // votes alone.
  expect(await read(app.paths.getUserPublicDoc({ docId: uid }))).toMatchObject({ ...given, fanStarsAvailable: 2 });
  expect(await read(app.paths.getUserPrivateDoc({ docId: uid }))).toMatchObject(given);

  // Whoever only gives can't lose a star by a second press.
  expect(await app.toggleStar('4711', { onlyGive: true })).toEqual({ ok: false, reason: 'already_given' });
  // Without `onlyGive` the second press takes hiro's star back. June's stays, so the count goes
  // from 2 to 1.
  expect(await app.toggleStar('4711')).toEqual({ ok: true, voted: false });
  expect(await countOf(hiro, '4711')).toBe(1);
});

it('tells the user-data service of new stars only', async () => {
  const fan = await signIn('hiro');
  const asked: string[] = [];
  fan.intercept = (path, send) => {
    // Other requests pass through unrecorded, as the star itself also causes traffic.
    if (path.includes('/v2/')) asked.push(path);
    return send();
  };
  // One report from three calls: the first gives a star, the second takes it back, and 'no number'
  // turns into NaN, which fails the integer check.
  for (const boxerId of ['4712', '4712', 'no number']) await fan.app.toggleStar(boxerId);
  expect(asked).toEqual([expect.stringMatching(/\/v2\/me\/fan-stars\/votes$/)]);
});

it('asks nothing for somebody without an account, and fails quietly without a connection', async () => {
  const visitor = services.createDevice(loadApp);
  const asked: string[] = [];
  // Every path is recorded here, so an empty list shows that the call ended before anything was
  // sent.
  visitor.intercept = (path, send) => {
    asked.push(path);
    return send();
  };
  expect(await visitor.app.toggleStar('4713')).toEqual({ ok: false, reason: 'not_signed_in' });
  expect(asked).toEqual([]);

  const fan = await signIn('june');
  // The transaction can't reach the server and rejects; `toggleStar` catches that and answers with
  // a reason, so the caller needs no catch of its own.
  fan.setOffline(true);
  expect(await fan.app.toggleStar('4713')).toEqual({ ok: false, reason: 'error' });
});
