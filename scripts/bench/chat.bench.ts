/*
 * Measures a chat room with a long history, whose message lists are all made up here. spendANight
 * answers the page's list requests from createRoom, pages far back, leaves the room and times how
 * long reopening it takes. Then it lets new messages come in while it samples mounted rows and
 * gathers long tasks, and finally it times a message of its own. The room has to stay silent until
 * the reopening has been timed. measureChat reports the median of three such visits.
 */
import { measureVisits, median, pressToPaint, type Visit } from './browser.ts';

const PAGED_IN = 500;
const SECONDS = 20;
const A_SECOND = 5;
const PEOPLE = ['hiro', 'salma', 'dario', 'june', 'pavlo', 'camille'];
const LINES = [
  'What a round!',
  'He is dropping the left hand every time, and the other one has seen it.',
  '10-9, close one',
  'A short right hand over the top. You will see it in the replay from about four different angles, and it gets better every time.',
];

const messageAt = (index: number, at: number) => ({
  id: `bench-${index}`,
  firestore_id: `bench-${index}`,
  author: { firebase_uid: PEOPLE[index % PEOPLE.length] },
  body: `${LINES[index % LINES.length]} (${index})`,
  like_count: 0,
  status: 'visible',
  created_at: new Date(at).toISOString(),
  payload: { collection: 'chat', created_at: at },
});

/** A room with a long past, into which five people write every second. */
function createRoom() {
  const opened = Date.now();
  const past = Array.from({ length: 2 * PAGED_IN }, (_, index) =>
    messageAt(index, opened - (2 * PAGED_IN - index) * 1000),
  );
  const said = [...past];
  let writing: ReturnType<typeof setInterval> | undefined;
  return {
    list(address: string) {
      const query = new URL(address).searchParams;
      const end = Number(query.get('cursor') ?? said.length);
      // A cursor is the index just past the wanted page, so it stays valid while messages are
      // appended at the end. With 1000 messages and a limit of 10 the first page holds 999 down to
      // 990 and hands out cursor 990. A page that reaches index 0 hands out null.
      const start = Math.max(0, end - Number(query.get('limit')));
      const pagination = { has_more: start > 0, next_cursor: start > 0 ? String(start) : null };
      return { data: said.slice(start, end).reverse(), meta: { pagination } };
    },
    // The index is the length before the push, so new ids go on from 1000 without a gap. The timer
    // fires every 1000 / 5 = 200 ms until stop is called.
    begin: () => (writing = setInterval(() => said.push(messageAt(said.length, Date.now())), 1000 / A_SECOND)),
    stop: () => clearInterval(writing),
  };
}

const button = (text: string) => ({ selector: '[role=button]', text });
const message = (text: string) => ({ selector: '[data-testid=chat_text]', text });

async function spendANight(visit: Visit) {
  const { page, devtools, url } = visit;
  const room = createRoom();
  let older = 0;
  await page.route('**/v2/chat/general/messages?*', (route) => {
    older += Number(route.request().url().includes('cursor='));
    return route.fulfill({ json: room.list(route.request().url()) });
  });
  await page.goto(`${url}/?as=mia&permissions=granted`);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  await page.getByTestId('tab_bar_chat').click();
  await page.getByTestId('chat_text').first().waitFor();
  await page.getByTestId('chat_messages').hover();
  // Each request with a cursor is reckoned as ten older messages, so the scrolling ends after 50
  // of them.
  while (older * 10 < PAGED_IN) {
    await page.mouse.wheel(0, -20_000);
    await page.waitForTimeout(50);
  }

  // Nobody writes before begin is called, so the newest text can't change between this look and
  // the paint that waits for it.
  const last = () => room.list('http://room/?limit=1').data[0]?.body ?? '';
  await page.getByRole('button', { name: 'Predictions' }).click();
  await page.waitForTimeout(1000);
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 4 });
  const opening = await pressToPaint(page, button('General'), message(last()));
  await page.waitForTimeout(2000);

  // Observing starts only now, which keeps the long tasks of the reopening out of the figure. The
  // array hangs on the global object so that the later evaluate call can reach it.
  await page.evaluate(() => {
    const tasks: number[] = [];
    Object.assign(globalThis, { longTasks: tasks });
    new PerformanceObserver((list) => tasks.push(...list.getEntries().map(({ duration }) => duration))).observe({
      type: 'longtask',
    });
  });
  room.begin();
  let rows = 0;
  for (let second = 0; second < SECONDS; second += 1) {
    await page.waitForTimeout(1000);
    rows = Math.max(rows, await page.getByTestId('chat_message').count());
  }
  room.stop();
  // Read before the input is filled, so typing and sending don't count towards the longest task.
  const tasks = await page.evaluate(() => (globalThis as unknown as { longTasks: number[] }).longTasks);

  await page.getByTestId('chat_input').fill('Mine!');
  await page.waitForTimeout(500);
  const own = await pressToPaint(page, button('Send'), message('Mine!'));
  return { opening, rows, own, longest: Math.max(0, ...tasks) };
}

export default async function measureChat() {
  const visits = await measureVisits(spendANight, 3);
  const figure = (name: string, value: (visit: (typeof visits)[number]) => number, unit: string, aim: number) => ({
    name,
    value: Math.round(median(visits.map(value))),
    unit,
    aim,
  });
  return [
    figure('own message visible after the press', ({ own }) => own, 'ms', 100),
    figure('longest task in a chat with 5 messages a second', ({ longest }) => longest, 'ms', 100),
    figure('rows mounted in a chat with 500 messages paged in', ({ rows }) => rows, 'rows', 60),
    figure('opening a chat with 500 messages paged in', ({ opening }) => opening, 'ms', 500),
  ];
}
