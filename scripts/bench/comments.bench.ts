/*
 * Measures how often the comments of an event make the page ask the service, and how many of them
 * are mounted at once. serveComments answers the comment requests with generated data and returns
 * a log of them, openAllComments brings the page to the full list, and the two scenarios then
 * watch the log. The answers must be in place before the page is opened. Both scenarios empty the
 * log after a pause, so that requests made while loading don't count.
 */
import { measureVisits, type Visit } from './browser.ts';

const COMMENTS = 500;
const THREADS = 50;
const SECONDS = 20;
const PEOPLE = ['hiro', 'salma', 'dario', 'june', 'pavlo', 'camille'];

/**
 * The kind ends up in the fourth group: 0 gives 8000 for a comment, 1 gives 8001 for a reply. The
 * index fills the last twelve digits, from which serveComments reads it back.
 */
const uuid = (kind: number, index: number) => `00000000-0000-4000-${8000 + kind}-${String(index).padStart(12, '0')}`;

function commentAt(kind: number, index: number, target: string, parent: string | null) {
  // Index 0 is one minute old and each further index one minute older, so counting upwards lists
  // the newest first.
  const created_at = new Date(Date.now() - (index + 1) * 60_000).toISOString();
  return {
    id: uuid(kind, index),
    firestore_id: null,
    author: { firebase_uid: PEOPLE[index % PEOPLE.length] },
    body: `The undercard alone is worth the ticket. (${index})`,
    like_count: index % 7,
    status: 'visible',
    created_at,
    updated_at: null,
    target_type: 'event',
    target_id: target,
    parent_comment_id: parent,
  };
}

/** Answers for an event with many comments, each with a reply, and notes whose replies it was asked for. */
async function serveComments({ page }: Visit, count: number): Promise<(string | null)[]> {
  // The route handler goes on pushing into this very array after it is returned. Callers therefore
  // empty it by setting its length, since a new array would not receive later requests.
  const asked: (string | null)[] = [];
  await page.route('**/v2/comments?*', (route) => {
    const query = new URL(route.request().url()).searchParams;
    const target = query.get('target_id') ?? '';
    const parent = query.get('parent_id');
    asked.push(parent);
    const start = Number(query.get('cursor') ?? 0);
    const end = Math.min(count, start + Number(query.get('limit')));
    // The first 23 characters reach to the end of the fourth group, which tells comments from
    // replies. A request for the replies to comment 7 gets reply 7, while one for the replies to a
    // reply gets an empty list.
    const isReply = parent?.startsWith(uuid(0, 0).slice(0, 23)) ?? false;
    const data = parent
      ? isReply
        ? [commentAt(1, Number(parent.slice(-12)), target, parent)]
        : []
      : Array.from({ length: end - start }, (_, index) => commentAt(0, start + index, target, null));
    const has_more = !parent && end < count;
    const pagination = { has_more, next_cursor: has_more ? String(end) : null };
    return route.fulfill({ json: { data, meta: { pagination } } });
  });
  return asked;
}

async function openAllComments({ page, devtools, url }: Visit): Promise<void> {
  await devtools.send('Emulation.setCPUThrottlingRate', { rate: 1 });
  const response = await fetch(`${url}/live/api/v2/mobile/events?lang=en&upcoming=1`);
  const { data } = (await response.json()) as { data: { id: number }[] };
  await page.goto(`${url}/events/${data[0]?.id}?as=mia&permissions=granted`);
  await page.getByTestId('comments').getByRole('button', { name: 'Show More' }).last().click();
  await page.getByTestId('comments_screen').getByTestId('comment').first().waitFor();
}

/** How often the service is asked while that many threads are in sight. */
async function lookAtThreads(visit: Visit) {
  const asked = await serveComments(visit, THREADS);
  await openAllComments(visit);
  // So high that no thread is out of sight.
  await visit.page.setViewportSize({ width: 390, height: 300 * THREADS });
  const comments = visit.page.getByTestId('comments_screen').getByTestId('comment');
  // Every thread is a comment and its one reply, so 50 threads are complete at 100 mounted
  // elements.
  while ((await comments.count()) < 2 * THREADS) await visit.page.waitForTimeout(200);
  await visit.page.waitForTimeout(5000);
  asked.length = 0;
  await visit.page.waitForTimeout(SECONDS * 1000);
  return asked.length / SECONDS;
}

async function scrollThrough(visit: Visit) {
  const { page } = visit;
  const asked = await serveComments(visit, COMMENTS);
  await openAllComments(visit);
  const comments = page.getByTestId('comments_screen').getByTestId('comment');
  await comments.first().hover();
  await page.waitForTimeout(2000);
  asked.length = 0;
  let rows = 0;
  // Bodies end in their index, so the text (499) marks the end of the list. The reply to that
  // comment ends the same way, hence the first match.
  const last = page.getByText(`(${COMMENTS - 1})`).first();
  while ((await last.count()) === 0) {
    await page.mouse.wheel(0, 1500);
    await page.waitForTimeout(50);
    rows = Math.max(rows, await comments.count());
  }
  // Requests for top-level pages were logged as null and drop out here.
  return { rows, replies: asked.filter(Boolean).length };
}

export default async function measureComments() {
  const [questions = NaN] = await measureVisits(lookAtThreads, 1);
  const [slide] = await measureVisits(scrollThrough, 1);
  return [
    { name: `questions for new comments with ${THREADS} threads in sight`, value: questions, unit: '1/s', aim: 1 },
    { name: `comments mounted of ${COMMENTS}`, value: slide?.rows ?? NaN, unit: 'rows', aim: 60 },
    {
      name: `questions for replies while ${COMMENTS} comments slide past`,
      value: slide?.replies ?? NaN,
      unit: 'questions',
      aim: 20,
    },
  ];
}
