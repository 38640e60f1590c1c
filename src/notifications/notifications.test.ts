/*
 * Tests the way of a notification from push to opened screen: conversion into a record, storing
 * and showing it, sorting it into lists, and finding where a press leads. The real modules run
 * against a fake clock, with spies where a test needs to see or stop a call. Storage, the atom
 * store and the shown notifications outlive a single test, so what a test leaves there can reach
 * the next one unless it is cleared.
 */
import * as navigation from '@/core/shared/navigation';
import { store } from '@/core/store';
import { day, second } from '@/core/times';
import { crashlytics } from '@/platform/crashlytics';
import { localNotifications } from '@/platform/localNotifications';
import { shownNotifications } from '@/platform/standIns/localNotifications';
import { CreateNotifications } from './delivery/createNotification';
import { addDisplayNotifications, addMessage } from './inbox/addMessage';
import { getInbox, getLastTimeNotifications, getNewsNotifications } from './inbox/inboxLists';
import { getMessagesStorage, MessagesStorage, setMessagesStorage } from './inbox/messagesStorage';
import { consumePendingNotificationPress, stashPendingNotificationPress } from './pendingPress';
import {
  eventDetailToNotificationBase,
  IsFirebaseNotification,
  notificationBaseToNotificationDisplay,
  notificationBaseToNotificationInfo,
  remoteMessageToNotificationBase,
} from './records/conversions';
import type { NotificationBase } from './records/types';
import { pushTokenOwnerState } from './pushToken';
import { removePersonalNotifications } from './removePersonalNotifications';
import { getInboxDestination, getPressDestination } from './routing/destinations';
import {
  markNotificationNavigationHandled,
  shouldProcessInitialNotification,
  shouldProcessPressNotification,
} from './routing/lastHandled';
import { getChatNotificationTarget, getCommentNotificationTarget } from './routing/targets';

/**
 * The extra data is spread last, so a test can replace even the id or the title with it.
 */
const createRecord = (id: string, receivingTime = Date.now(), data = {}): NotificationBase => ({
  data: { id, title: `Title ${id}`, ...data },
  receivingTime,
});

beforeEach(() => {
  // Starting at ten days puts receiving times such as 5 or 400 in the past, and keeps them apart
  // from the default of now.
  jest.useFakeTimers({ now: 10 * day });
  MessagesStorage.clearAll();
});
afterEach(() => {
  jest.useRealTimers();
  jest.restoreAllMocks();
});

// A blank id gives way to the message id, and the notification's own title and body win over those
// in the data. The last three rows bring no record: a bare title without body or data, a push
// without a message id, and a blank title.
test.each([
  [
    { messageId: '0:1', notification: { title: 'A', body: 'B' }, data: { id: ' ', title: 'other', description: 'x' } },
    { id: '0:1', title: 'A', description: 'B' },
  ],
  [
    { messageId: '0:1', data: { id: '7', title: 'A' } },
    { id: '7', title: 'A', description: undefined },
  ],
  [{ messageId: '0:1', notification: { title: 'A' } }, undefined],
  [{ data: { title: 'A' } }, undefined],
  [{ messageId: '0:1', data: { title: ' ' } }, undefined],
])('the push %j is kept as %j', (message, data) => {
  const record = remoteMessageToNotificationBase(message);
  if (data) expect(record?.data).toMatchObject({ ...data, sourceId: '0:1' });
  else expect(record).toBeUndefined();
});

test('a notification comes back from the system as the same one', () => {
  const record = createRecord('0:1', 5, { description: '**Doors** open', image: 'https://a.example/b.png' });
  const display = notificationBaseToNotificationDisplay(record);
  expect(display).toMatchObject({ body: 'Doors open', android: { style: { picture: 'https://a.example/b.png' } } });
  expect(eventDetailToNotificationBase({ notification: display })?.data).toMatchObject({
    id: '0:1',
    isAlreadyDisplayed: 'true',
  });
  // iOS shows a push under an id of its own.
  const shown = { id: 'B2F0', remote: { messageId: '0:1' }, title: 'A', data: {} };
  // The message id of the remote part is taken, not B2F0; otherwise the same push would enter the
  // inbox a second time under another id.
  expect(eventDetailToNotificationBase({ notification: shown })?.data.id).toBe('0:1');
  // A notification that the app made for something else has no message id to go by and must stay
  // out of the inbox.
  expect(
    eventDetailToNotificationBase({ notification: { id: 'live_results_7', title: 'A', data: {} } }),
  ).toBeUndefined();
  expect(['0:1', '0', 'a:b:c', undefined].map((id) => IsFirebaseNotification({ id }))).toEqual([
    true,
    false,
    false,
    false,
  ]);
  // Without an id, title and time stand in for it: "Title " and 5 give "Title _5". Image data that
  // can't be parsed is left out instead of throwing.
  expect(notificationBaseToNotificationInfo(createRecord('', 5, { image_data: '{' }))).toMatchObject({
    id: 'Title _5',
    image_data: undefined,
  });
});

test('the very first push has its channel; one that comes again is shown once and keeps its time', async () => {
  const order: string[] = [];
  // Taken before the spy replaces it; a call through localNotifications inside the mock would call
  // the mock itself without end.
  const { createChannel } = localNotifications;
  jest.spyOn(localNotifications, 'createChannel').mockImplementation((channel) => {
    order.push(`channel ${channel.id}`);
    return createChannel(channel);
  });
  jest.spyOn(localNotifications, 'displayNotification').mockImplementation(async ({ title }) => {
    order.push(`show ${title}`);
    return '';
  });
  // The third call repeats a known id with the same text, and the fourth is marked as already
  // displayed, so addMessage returns false for both. That is why "Plain" is neither shown nor
  // stored, although its title differs.
  await CreateNotifications.create(createRecord('0:1', 100));
  await CreateNotifications.create(createRecord('0:2', 200));
  await CreateNotifications.create(createRecord('0:1', 300));
  await CreateNotifications.create(createRecord('0:1', 400, { isAlreadyDisplayed: 'true', title: 'Plain' }));
  // Showing must wait for the channel, and the second push needs no new one.
  expect(order).toEqual(['channel boxing', 'show Title 0:1', 'show Title 0:2']);
  expect(getMessagesStorage().map(({ data, receivingTime }) => [data.id, receivingTime])).toEqual([
    ['0:2', 200],
    ['0:1', 100],
  ]);
  // Changed text without the mark is shown again, but the record keeps its second place and the
  // time 100, not 500.
  await CreateNotifications.create(createRecord('0:1', 500, { title: 'Changed' }));
  expect(order.at(-1)).toBe('show Changed');
  expect(getMessagesStorage()[1]).toMatchObject({ data: { title: 'Changed' }, receivingTime: 100 });
});

test('what Android lists of a push that it has shown itself is no notification of its own', async () => {
  const data = { 'androidx.core.app.extra.COMPAT_TEMPLATE': 'BigTextStyle' };
  // Neither the id "0" nor the data names a message, so nothing could tie this entry to a record
  // in the inbox.
  shownNotifications.showPush({ id: '0', title: 'Just in', data });
  await addDisplayNotifications();
  expect(getMessagesStorage()).toEqual([]);
});

test('what fans have said leaves the phone with its reader, also where Android has shown it by itself', async () => {
  const data = { id: '0:9', type: 'chat_reply', title: 'Tom answered', description: 'See you there' };
  setMessagesStorage([{ data, receivingTime: 1 }]);
  markNotificationNavigationHandled(data);
  // Shown under a foreign id and without data, so its text is all that links it to the stored
  // record. "Tonight" matches nothing stored and has to stay.
  shownNotifications.showPush({ id: 'a', title: 'Tom answered', body: 'See you there', data: {} });
  shownNotifications.showPush({ id: 'b', title: 'Tonight', data: {} });
  await removePersonalNotifications();
  // Looks through all keys, so a name left anywhere else in this store fails the test as well as
  // one left in the list.
  const kept = MessagesStorage.getAllKeys().map((key) => MessagesStorage.getString(key));
  expect(kept.join()).not.toContain('Tom');
  const titles = shownNotifications.current().map(({ title }) => title);
  expect(['Tonight', 'Tom answered'].map((title) => titles.includes(title))).toEqual([true, false]);
});

test('what comes late for somebody who left is neither kept nor shown', async () => {
  const late = createRecord('late', 1, { type: 'chat_reply' });
  for (const [owner, isShown] of [
    [null, true],
    ['', false],
  ] as const) {
    // addMessage refuses the reply in both rounds, as no account is identified to receive it. It
    // takes the shown one away just for the empty owner, which says that an account has left; null
    // says that none was recorded.
    store.set(pushTokenOwnerState, owner);
    shownNotifications.showPush({ id: 'c', title: late.data.title, data: {} });
    expect(addMessage(late)).toBe(false);
    // addMessage doesn't wait for the removal that it starts, so the pending promises get a chance
    // to finish before the check.
    await jest.advanceTimersByTimeAsync(0);
    expect(shownNotifications.current().some(({ title }) => title === late.data.title)).toBe(isShown);
  }
  // The owner lives in the shared store, which beforeEach doesn't reset.
  store.set(pushTokenOwnerState, null);
});

test('the inbox keeps the newest 200 and survives what it can’t read', () => {
  // The cut goes by position, not by time: the front of the list counts as newest, so the record
  // with id 200 is the one that falls out.
  setMessagesStorage(Array.from({ length: 201 }, (_, index) => createRecord(String(index))));
  expect(getMessagesStorage()).toHaveLength(200);
  // The number has no data and is skipped, while the record without id and time is kept, with an
  // empty id and the time 0.
  MessagesStorage.set('remote_messages', '[1,{"data":{"title":"A"}}]');
  expect(getMessagesStorage()).toHaveLength(1);
  MessagesStorage.set('remote_messages', 'nonsense');
  // The order matters: the first read fails to parse the text and writes an empty list over it,
  // which the second read then finds.
  expect([getMessagesStorage(), MessagesStorage.getString('remote_messages')]).toEqual([[], '[]']);
});

test('what the store has kept can’t break the inbox', () => {
  const description = { deep: true };
  // Each field has a wrong type or shape except the title. The numbers become text, the
  // description becomes empty, the time becomes 0 and the image is dropped, so the record
  // survives; the two entries after it have no usable title and don't.
  const data = { id: 7, title: 'A', description, image_data: '{"src":["a"]}', eventId: 12 };
  MessagesStorage.set(
    'remote_messages',
    JSON.stringify([{ data, receivingTime: 'soon' }, { data: { title: {} } }, null]),
  );
  expect(getInbox(getMessagesStorage(), { hiddenIds: [], withNews: false })).toMatchObject([
    { id: '7', title: 'A', description: '', receivingTime: 0, image_data: undefined, eventId: '12' },
  ]);
});

// Text of the two fan types reaches the system unchanged, asterisks and link included. Without a
// type it counts as the service's own, and the markdown is reduced to its plain words.
test.each([
  ['chat_reply', '**Corvane**: [call](tel:1)'],
  ['comment_like', '**Corvane**: [call](tel:1)'],
  [undefined, 'Corvane: call'],
])('only the service writes markdown: the system shows a %s as %s', (type, body) => {
  const record = createRecord('0:1', 5, { type, description: '**Corvane**: [call](tel:1)' });
  expect(notificationBaseToNotificationDisplay(record).body).toBe(body);
});

test('posts have a list of their own, and the service hides what it likes', () => {
  const messages = [createRecord('1', 1), createRecord('2', 3, { newsId: '4' }), createRecord('3', 2)];
  const ids = (items: Array<{ id: string }>) => items.map(({ id }) => id).join();
  // Newest first by receiving time, whatever the order in the store: 3 came at 2 and 1 came at 1.
  // The post, which came at 3, is left out.
  expect(ids(getInbox(messages, { hiddenIds: [], withNews: false }))).toBe('3,1');
  expect(ids(getInbox(messages, { hiddenIds: ['3'], withNews: true }))).toBe('2,1');
  const news = getNewsNotifications(messages);
  // A last time of zero means that the person never looked, and then nothing counts as new.
  expect([ids(news), getLastTimeNotifications(news, new Date(0)).length]).toEqual(['2', 0]);
  // The post came at 3: it is new to someone who looked at 2, but not to someone who looked at 3.
  expect([2, 3].map((time) => getLastTimeNotifications(news, new Date(time)).length)).toEqual([1, 0]);
  // An arrival in the current millisecond must count, since the upper bound includes now.
  const arrival = getNewsNotifications([createRecord('4', Date.now(), { newsId: '4' })]);
  expect(getLastTimeNotifications(arrival, new Date(3))).toHaveLength(1);
});

const comment = { type: 'comment_reply', commentId: 'c', parentId: 'p' };

// A comment_id leads to the content, with blanks around the event id trimmed. Without one, the
// commentId names a document: an event or a post picks the reply collection under parentId, unless
// commentCollection and commentContainerId name the place themselves. An id with a slash is
// refused, as it would change the document's path.
test.each([
  [
    { ...comment, comment_id: '12', eventId: ' 7 ' },
    { id: '12', content: { type: 'event', id: '7' } },
  ],
  [
    { ...comment, eventId: '7' },
    { id: 'c', document: { collection: 'commentsReply', idCollection: 'p' } },
  ],
  [
    { ...comment, newsUUID: 'n' },
    { id: 'c', document: { collection: 'newsCommentsReply', idCollection: 'p' } },
  ],
  [
    { ...comment, commentCollection: 'newsComments', commentContainerId: 'n' },
    { id: 'c', document: { collection: 'newsComments', idCollection: 'n' } },
  ],
  [{ ...comment, commentId: 'a/b' }, undefined],
])('%j leads to the comment %j', (payload, target) => {
  const found = getCommentNotificationTarget(payload);
  if (target) expect(found).toMatchObject(target);
  else expect(found).toBeUndefined();
});

// A target_id is taken for a room just when target_type says chat; alone it leads nowhere. A blank
// event gives no title.
test.each([
  [
    { type: 'chat_reply', chatId: '7', event: ' Lee ', message_id: 'm' },
    { roomId: '7', title: 'Lee', focusMessageId: 'm' },
  ],
  [{ type: 'chat_like', target_type: 'chat', target_id: '7', event: ' ' }, { roomId: '7' }],
  [{ type: 'chat_like', target_id: '7' }, undefined],
])('%j leads to the chat %j', (payload, target) => expect(getChatNotificationTarget(payload)).toEqual(target));

const uuid = 'b7fbcedc-3e54-4ad6-a3e5-72f760fe565b';

// The second column is for a press on the system's notification, the third for a tap in the inbox;
// undefined means no destination. With both ids, a press prefers the event and the inbox the post.
// A malformed event id stops the press altogether, even with a good newsId beside it, while the
// inbox still opens the post.
test.each<[object, unknown[] | undefined, unknown[] | undefined]>([
  [{ eventId: '7', newsId: '8' }, ['Fight', { id: 7 }], ['News', { attributes: { id: 8 }, from: 'list' }]],
  [{ eventUUID: uuid }, ['Fight', { uuid }], ['Fight', { uuid }]],
  [{ newsUUID: uuid }, ['News', { attributes: { uuid }, from: 'notifications' }], ['News', { from: 'list' }]],
  [{ ...comment, eventId: '7' }, ['NotificationComment', { id: 'c' }], ['NotificationComment', { id: 'c' }]],
  [
    { type: 'chat_like', chatId: '7', eventId: '7' },
    ['BottomNavigator', { screen: 'Chat' }],
    ['BottomNavigator', { screen: 'Chat' }],
  ],
  [{ ...comment, type: 'chat_like' }, undefined, undefined],
  [{ ...comment, type: undefined }, undefined, undefined],
  [{ eventId: '../boxers/7', newsId: '8' }, undefined, ['News', { attributes: { id: 8 } }]],
  [{ newsId: 'a b' }, undefined, undefined],
  [{ notifications: 'true' }, ['Notifications'], undefined],
  [{ survey: 'true' }, ['UserSurveyNavigator'], undefined],
  [{ ids: '1' }, undefined, undefined],
])('%j opens %j, from the inbox %j', (payload, pressed, listed) => {
  const navigate = jest.spyOn(navigation.navigationContainerRef, 'navigate').mockImplementation(() => {});
  for (const [destination, expected] of [
    [getPressDestination(payload as never), pressed],
    [getInboxDestination(payload as never), listed],
  ] as const) {
    // Both rounds share one spy, and the check wants exactly one call; without clearing, the inbox
    // round would also see the press.
    navigate.mockClear();
    destination?.open();
    if (expected) expect(navigate.mock.calls).toMatchObject([expected]);
    else expect(destination).toBeUndefined();
  }
});

test('one press opens one screen', () => {
  markNotificationNavigationHandled({ id: '0:1' });
  const mayOpen = (id: string) => [shouldProcessPressNotification({ id }), shouldProcessInitialNotification({ id })];
  expect([mayOpen('0:1'), mayOpen('0:2')]).toEqual([
    [false, false],
    [true, true],
  ]);
  // After three seconds the same notification may be pressed again, but as the initial one it
  // stays refused, even a day later and after another was handled.
  jest.advanceTimersByTime(3 * second);
  expect(mayOpen('0:1')).toEqual([true, false]);
  jest.advanceTimersByTime(day);
  markNotificationNavigationHandled({ id: '0:2' });
  expect(mayOpen('0:1')).toEqual([true, false]);
  // The id alone doesn't decide: the same id with another title or sourceId counts as a different
  // notification.
  for (const another of [{ title: 'Another text' }, { sourceId: '0:9' }])
    expect(shouldProcessInitialNotification({ id: '0:1', ...another })).toBe(true);

  // Consumes twice, because the first call has to empty the place whether or not the press was
  // still recent.
  const consume = (age: number) => {
    stashPendingNotificationPress(createRecord('0:3'));
    jest.advanceTimersByTime(age);
    return [consumePendingNotificationPress()?.data.id, consumePendingNotificationPress()];
  };
  // The limit is inclusive: at exactly 20 seconds the press is still given, at 21 it is discarded.
  expect([consume(20 * second), consume(21 * second)]).toEqual([
    ['0:3', undefined],
    [undefined, undefined],
  ]);
  // The discard is logged before the clearing, and the second consume finds nothing and logs
  // nothing, so this line stays last.
  expect(crashlytics.entries().at(-1)?.text).toBe('[PushNav] pendingPress:clear');
});
