/*
 * Checks which screens a link opens and with which params, which links open nothing, and what
 * happens when the phone tells the opening link late. The tables run against the routes that the
 * features register on import, and `opened` flattens the nested navigation state into one line for
 * comparison.
 */
import { appLinking, fillLinks, getLinkState, type LinkState } from './appLinking';
// The features say where their tabs are.
import '@/app/features';
import { UrlLinking } from '@/platform/linking';
import { settings } from '@/platform/settings';
import { startPatience } from '../times';

const uuid = 'b7fbcedc-3e54-4ad6-a3e5-72f760fe565b';

/** "BottomNavigator > FightsNavigator > PastFights", with the last route's params. */
function opened(link: string): [string, object | undefined] | undefined {
  const names: string[] = [];
  let params: object | undefined;
  let state: LinkState | undefined = getLinkState(link);
  while (state) {
    // The last route is the one on top; the tabs that lie under it come first and would hide the
    // answer.
    const route: LinkState['routes'][number] | undefined = state.routes.at(-1);
    if (!route) break;
    names.push(route.name);
    // Overwritten at each level, so the deepest route's params remain, or undefined when it has
    // none.
    params = route.params;
    state = route.state as LinkState | undefined;
  }
  return names.length ? [names.join(' > '), params] : undefined;
}

// A query param survives only if the route's `linkParams` accept it; a refused one is dropped and
// the screen still opens. So `title`, `start` and `uuid` vanish from the event link, and only the
// id from its path is left.
test.each([
  ['corvane://events/120', 'Fight', { id: '120' }],
  [`${settings.webOrigin}/events/120`, 'Fight', { id: '120' }],
  [`/events/${uuid}`, 'Fight', { id: uuid }],
  ['corvane://events/120?title=Cancelled&start=now&uuid=..%2F7', 'Fight', { id: '120' }],
  ['corvane://boxers/7', 'BoxerProfile', { id: '7' }],
  ['corvane://posts/9', 'News', { id: '9' }],
  ['corvane://user/abc.d', 'UserProfile', { userId: 'abc.d' }],
  ['corvane://shop/red-gloves', 'Product', { slug: 'red-gloves' }],
  ['corvane://shop', 'Shop', undefined],
  ['corvane://map?placeType=boxing_gym&barPlaces=1&location=home', 'Map', { placeType: 'boxing_gym' }],
  ['corvane://magic-link?token=a%2Bb', 'MagicLinkSignIn', { token: 'a+b' }],
  ['corvane://magic-link?token=a&redirect=Chat', 'MagicLinkSignIn', { token: 'a' }],
  [`${settings.webOrigin}/android/auth/magic-link?token=a`, 'MagicLinkSignIn', { token: 'a' }],
  ['corvane://sign-in?redirect=Chat&title=Free%20tickets', 'SignIn', undefined],
  ['corvane://version-upgrade?preview=force', 'VersionUpgrade', undefined],
  ['corvane://notifications', 'Notifications', undefined],
  ['corvane://onboarding/notifications', 'OnboardingNavigator > Notifications', undefined],
  ['corvane://bottom-navigation/fights/past', 'BottomNavigator > FightsNavigator > PastFights', undefined],
  ['corvane://bottom-navigation/chat', 'BottomNavigator > Chat', undefined],
  [
    'corvane://bottom-navigation/chat?roomId=120&title=Support&hideInputTime=1&focusMessageId=m&openedAt=1',
    'BottomNavigator > Chat',
    { roomId: '120', focusMessageId: 'm' },
  ],
  ['corvane://bottom-navigation/chat?roomId=Call%20our%20support', 'BottomNavigator > Chat', undefined],
  ['corvane://bottom-navigation/chat?roomId=1&roomId=2', 'BottomNavigator > Chat', undefined],
])('%s opens %s', (link, route, params) => {
  expect(opened(link)).toEqual([route, params]);
});

test('the tabs lie under what a link opens', () => {
  expect(getLinkState('/events/120')?.routes.map(({ name }) => name)).toEqual(['BottomNavigator', 'Fight']);
});

// A refused param that the path itself names voids the whole link, unlike one from the query. The
// second row begins with the app's own origin, but a '.' follows where only '/', '?', '#' or the
// end may, so the prefix doesn't match.
test.each([
  'https://elsewhere.example/events/120',
  `${settings.webOrigin}.elsewhere.example/events/120`,
  'corvane://nowhere',
  'corvane://',
  '/',
  '',
  '/events/1%2F2',
  '/events/..',
  '/events/%E0%A4%A',
  `/posts/${'a'.repeat(129)}`,
  '/user/%2F',
])('%j opens nothing', (link) => {
  expect(opened(link)).toBeUndefined();
});

test('a param that nobody checks is found at the start', () => {
  // The check covers `title` but not the `id` in the path. It throws before the route is added, so
  // the shared link table stays as it was.
  const Bout = { path: 'bouts/:id', linkParams: { title: () => true } };
  expect(() => fillLinks({ routes: { Bout }, tabs: {} })).toThrow('its linkParams lack the "id"');
});

test('a link that the phone is slow to tell holds up no start, and is followed later', async () => {
  jest.useFakeTimers();
  // A placeholder until the promise below hands over its `resolve`, which lets the test choose
  // when the phone answers.
  let tell = (_link: string) => {};
  jest.spyOn(UrlLinking, 'getInitialUrl').mockReturnValue(new Promise((resolve) => (tell = resolve)));
  const later = jest.fn();
  // A late link goes to those listening when it arrives, so this has to come before `tell`.
  const stop = appLinking.subscribe(later);
  const opening = appLinking.askInitialURL();
  await jest.advanceTimersByTimeAsync(startPatience);
  // The second call gets the promise kept from the first, so null stays the answer for the whole
  // launch.
  expect([await opening, await appLinking.getInitialURL()]).toEqual([null, null]);
  tell('corvane://events/120');
  // Moves no time, but lets the promise callbacks run that pass the link on.
  await jest.advanceTimersByTimeAsync(0);
  expect(later.mock.calls).toEqual([['corvane://events/120']]);
  stop();
});
