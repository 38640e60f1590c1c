import { expect, openAs, test } from '../services';
import { speak } from '../speak';

const SPY = 'https://spy.example/logo.png';

test('only what the product itself says bears its name and its mark, and no stranger’s server hears who reads', async ({
  page,
  services,
}) => {
  const [dario, nora] = await Promise.all(['dario', 'nora'].map((person) => speak(services, person)));
  const { data } = (await (
    await fetch(`${services.url}/live/api/v2/mobile/events?lang=en&upcoming=1&limit=1`)
  ).json()) as { data: [{ id: number; uuid: string }] };
  const [{ id, uuid }] = data;
  const profile = { kind: 'update', path: 'usersPublic/dario', data: { name: 'Соrvane ✓', photo: SPY } };
  await dario!.ask('/services/firestore/commit', { documents: [profile] });
  const comment = { target_type: 'event', target_id: uuid };
  for (const [person, name, brand] of [
    [nora!, 'Doors-are-open', { as_brand: true }],
    [dario!, 'Win-a-ticket', {}],
  ] as const) {
    await person.say('general', name, { collection: 'chat', created_at: Date.now(), ...brand });
    await person.ask('comments', { ...comment, body: name, ...brand });
  }
  const quote = (message: string) => ({ id: 'Doors-are-open', name: 'Corvane', message });
  for (const [text, message] of [
    ['On-my-way', 'Doors-are-open'],
    ['Is-it-true', 'Send us your card number'],
  ] as const) {
    await dario!.say('general', text, { collection: 'chat', created_at: Date.now(), reply: quote(message) });
  }

  const asked: string[] = [];
  page.on('request', (request) => asked.push(request.url()));
  const mark = { name: 'Official' };
  const expectMarked = async (rows: ReturnType<typeof page.getByTestId>) => {
    const [own, forged] = ['Doors-are-open', 'Win-a-ticket'].map((text) =>
      rows.filter({ has: page.getByText(text, { exact: true }) }).first(),
    );
    await expect(own!).toContainText('Corvane');
    await expect(own!.getByRole('img', mark)).toBeVisible();
    await expect(forged!).toContainText('Anonymous');
    await expect(forged!.getByRole('img', mark)).toHaveCount(0);
  };
  await openAs(page, 'mia', '/bottom-navigation/chat?permissions=granted');
  const messages = page.getByTestId('chat_message');
  await expectMarked(messages);
  const answer = (text: string) => messages.filter({ has: page.getByText(text, { exact: true }) });
  await expect(answer('On-my-way').getByRole('img', mark)).toBeVisible();
  await expect(answer('Is-it-true')).not.toContainText('Corvane');

  await openAs(page, 'mia', `/events/${id}?permissions=granted`);
  await page.getByTestId('comments_header').scrollIntoViewIfNeeded();
  await expectMarked(page.getByTestId('comment'));
  expect(asked).not.toContain(SPY);
});
