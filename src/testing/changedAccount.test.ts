/**
 * @jest-environment node
 * @jest-environment-options {"customExportConditions": ["node", "require"]}
 */
import type { TextId } from '@/services/talk/ids';
import { timeout } from '@/core/utils/timeout';
import { devicesForAll } from './devices';
import { FLOWS, loadApp, type FlowName, type Phone } from './flows';

const services = devicesForAll();

async function signIn(phone: Phone, person: string): Promise<void> {
  const { user } = await phone.signInAs(person);
  phone.app.store.set(phone.app.auth.userAuthSelect, user);
}

test.each<[FlowName, string]>([
  ['a chat message', '/live/api/v2/me/chat-messages'],
  ['a like of a post', '/live/api/v2/likes'],
])('%s never comes from somebody else, who signs in while it is on its way', async (name, path) => {
  const phone = services.createDevice(loadApp);
  await phone.app.config.remoteConfig.setDefaults({ mysql_write_chat: 'mysql', mysql_write_comments: 'mysql' });
  await signIn(phone, 'mia');
  const asked: string[] = [];
  let goOn = () => {};
  const hasLeft = new Promise<void>((resolve) => (goOn = resolve));
  phone.intercept = async (address, send) => {
    if (!address.includes('/auth/')) await hasLeft;
    asked.push(address);
    return send();
  };
  const press = FLOWS[name].press(phone, { name: 'left', id: 17, comment: '' as TextId });
  const over = Promise.allSettled([press]);
  await signIn(phone, 'june');
  goOn();
  await over;
  await timeout(100);
  expect(asked).not.toContain(path);
});

test('who signs in while a message is being answered says no copy of it in the general room', async () => {
  const phone = services.createDevice(loadApp);
  await phone.app.config.remoteConfig.setDefaults({ mysql_write_chat: 'mysql' });
  await signIn(phone, 'mia');
  let posted = 0;
  phone.intercept = async (address, send) => {
    const answer = await send();
    if (!address.endsWith('/me/chat-messages')) return answer;
    posted += 1;
    await signIn(phone, 'june');
    return answer;
  };
  await FLOWS['a chat message'].press(phone, { name: 'answered', id: 18, comment: '' as TextId });
  await timeout(100);
  expect(posted).toBe(1);
});
