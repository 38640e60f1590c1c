/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import { mkdtempSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import { startServer, type RunningServer } from './server';
import { createUserDataServices } from './userdata';

/**
 * One temporary folder serves as both the data folder and the web folder, since no test here asks
 * for a page.
 */
const dataDir = mkdtempSync(join(tmpdir(), 'corvane-'));
let server: RunningServer;
const tokens: Record<string, string> = {};

/**
 * Gives back the status alone. The token is looked up at call time, so beforeAll must have signed
 * the person in first.
 */
async function post(person: string, path: string, body: string): Promise<number> {
  const headers = { Authorization: `Bearer ${tokens[person]}` };
  return (await fetch(server.url + path, { method: 'POST', headers, body })).status;
}

// Port 0 lets the system choose a free port, and the tests find it through server.url.
beforeAll(async () => {
  server = await startServer({ port: 0, dataDir, webDir: dataDir, facilities: [createUserDataServices] });
  for (const person of ['mia', 'tom']) {
    const body = JSON.stringify({ person });
    const answer = await fetch(`${server.url}/services/control/userdata`, { method: 'POST', body });
    tokens[person] = ((await answer.json()) as { session: { idToken: string } }).session.idToken;
  }
});

afterAll(async () => {
  await server.close();
  rmSync(dataDir, { recursive: true });
});

/** Whether somebody else can still write documents and nodes. */
async function othersCanWrite(): Promise<boolean> {
  // The random bio makes each update a real change instead of a repeat of the last one.
  const documents = [{ kind: 'update', path: 'usersPublic/tom', data: { bio: String(Math.random()) } }];
  // like(true) sets the counter to 1 and the flag to true, like(false) sets 0 and false. Sent as a
  // pair they leave the nodes as they were, so this check can run after each case.
  const like = (isLiked: boolean) => ({ 'likes/news/a/b': Number(isLiked), 'users/tom/likes/news/a/b': isLiked });
  const statuses = [
    await post('tom', '/services/firestore/commit', JSON.stringify({ documents })),
    await post('tom', '/services/database/write', JSON.stringify({ nodes: like(true) })),
    await post('tom', '/services/database/write', JSON.stringify({ nodes: like(false) })),
  ];
  return statuses.every((status) => status === 200);
}

/**
 * Valid JSON of 6,000 opening and 6,000 closing brackets, so it is the depth that is tested and
 * not the syntax.
 */
const deep = `${'['.repeat(6000)}${']'.repeat(6000)}`;
const message = (payload: string) =>
  `{"chat_id":"general","firestore_id":"a","body":"Hi","payload":{"reply":${payload}}}`;
const updateOf = (data: string) => `{"documents":[{"kind":"update","path":"usersPublic/mia","data":${data}}]}`;

test.each([
  ['a payload nested 6,000 deep', '/live/api/v2/me/chat-messages', message(deep)],
  ['a document nested as deep', '/services/firestore/commit', updateOf(`{"bio":${deep}}`)],
  ['a field name that leads as deep', '/services/firestore/commit', updateOf(`{"${'a.'.repeat(6000)}a":1}`)],
  ['a query of another kind', '/services/firestore/read', '{"query":{"collection":"usersPublic","filters":5}}'],
])('%s is refused, and harms nobody', async (_name, path, body) => {
  // A 400 shows that the input was recognised as bad. An unexpected error, such as a stack
  // overflow, would come back as 500.
  expect(await post('mia', path, body)).toBe(400);
  expect(await othersCanWrite()).toBe(true);
});

test.each([
  '{"listen":[{"id":1}]}',
  '{"listen":[{"id":1,"target":{"node":5}}]}',
  '{"listen":[{"id":1,"target":{"query":{"collection":"usersPublic","order":[]}}}]}',
  `{"listen":[{"id":${deep},"target":{"document":"usersPublic/tom"}}]}`,
  `{"writes":[{"id":${deep}}]}`,
  'nonsense',
])('a client that sends %.60s is cut off, and harms nobody', async (text) => {
  const socket = new WebSocket(`${server.url.replace('http', 'ws')}/services/socket`);
  // The close listener is attached before anything is sent, so a quick close is not missed. A
  // server that kept the socket open would leave the test waiting until it times out.
  const closed = new Promise((resolve) => socket.addEventListener('close', resolve));
  await new Promise((resolve) => socket.addEventListener('open', resolve));
  socket.send(text);
  await closed;
  expect(await othersCanWrite()).toBe(true);
});
