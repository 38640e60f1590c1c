import type { Facility } from '../http.ts';
import type { PushOrder, PushService } from '../push/index.ts';
import type { Core, IdRule } from './core.ts';
import type { Mail } from './rest/account.ts';

type Orders = {
  push?: PushOrder;
  /** Answers how many apps could get one. */
  openApps?: boolean;
  /** The push service gives no tokens and takes no topics. */
  failTokens?: boolean;
  renewTokens?: boolean;
  /** Answers the sign-in data of a person of the seed. */
  person?: string;
  /** Lets texts bear ids that aren't their author's. */
  idRule?: IdRule;
  /** The service answers writes with what was written, and names the documents of comments. */
  tellsMore?: boolean;
  disable?: { person: string; isDisabled: boolean };
  /** Answers the mails that would have been sent. */
  mails?: boolean;
};

/** Lets tests and developers play what happens outside the app: POST /services/control/userdata. */
export function createControl(core: Core, push: PushService, outbox: Mail[]): Facility {
  return {
    async handle(request) {
      if (request.path !== '/services/control/userdata' || request.method !== 'POST') return undefined;
      const orders = ((await request.json()) ?? {}) as Orders;
      const answer: Record<string, unknown> = {};
      if (orders.failTokens !== undefined) push.isFailing = orders.failTokens;
      if (orders.renewTokens) push.renewTokens();
      if (orders.idRule) core.idRule.current = orders.idRule;
      if (orders.tellsMore !== undefined) core.tellsMore.current = orders.tellsMore;
      if (orders.push) answer.received = push.send(orders.push);
      if (orders.openApps) answer.openApps = push.countOpen();
      if (orders.disable) core.accounts.disable(orders.disable.person, orders.disable.isDisabled);
      if (orders.mails) answer.mails = outbox;
      const person = core.accounts.people.find(({ id }) => id === orders.person);
      if (person) answer.session = core.accounts.toSession(core.accounts.ofPerson(person));
      return { body: answer };
    },
  };
}
