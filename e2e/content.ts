import type { Services } from './services';

export type EventItem = {
  id: number;
  uuid: string;
  title: string;
  location: string;
  start_at: string;
  finish_at: string;
};
/** What only its page asks for. */
export type WholeEvent = EventItem & {
  card?: unknown;
  event_results?: string;
  quizzes?: unknown[];
  tickets_url?: string;
};
export type Post = {
  id: number;
  uuid: string;
  title: string;
  type: string;
  is_featured: number;
  image_data?: object;
  quizzes?: unknown[];
};

/** Asks the services by a path such as "mobile/boxers/7". */
export async function ask<Data>({ url }: Services, path: string): Promise<Data> {
  const response = await fetch(`${url}/live/api/v2/${path}`);
  return ((await response.json()) as { data: Data }).data;
}

/** The first page of a list. */
export const eventsOf = (services: Services, list: 'upcoming' | 'past') =>
  ask<EventItem[]>(services, `mobile/events?lang=en&${list}=1`);

/** The latest posts, without those that bear one title: on the screen nobody could tell them apart. */
export async function postsOf(services: Services, type = 'all'): Promise<Post[]> {
  const posts = await ask<Post[]>(services, `mobile/posts?lang=en&limit=40&posttype=${type}`);
  // Those that stand above the feed may be older.
  const featured = await ask<Post[]>(services, 'mobile/posts?lang=en&limit=10&posttype=all&featured=1');
  return posts.filter(({ id, title }) =>
    [...posts, ...featured].every((post) => post.id === id || post.title !== title),
  );
}

/** The first event of a list with what a test needs; those that run are the first of "upcoming". */
export async function findEvent(
  services: Services,
  list: 'upcoming' | 'past',
  isWanted: (event: WholeEvent) => unknown,
): Promise<WholeEvent> {
  for (const { id } of await eventsOf(services, list)) {
    const event = await ask<WholeEvent>(services, `mobile/events/${id}?lang=en`);
    if (isWanted(event)) return event;
  }
  throw new Error('No such event');
}

/** Evenings without a main fight have no polls and no scorecard. */
export const isFight = ({ title }: EventItem) => title.includes(' vs. ');
export const hasBegun = ({ start_at }: EventItem) => Date.parse(start_at) < Date.now();

/** A fight that runs, with a card and results. */
export async function liveFight(services: Services): Promise<WholeEvent> {
  const fight = await findEvent(services, 'upcoming', (event) => isFight(event) && hasBegun(event));
  // After the first bell it takes a while until somebody has won.
  if (!fight.event_results?.includes('beats')) {
    const result = { id: fight.id, event_results: '- Callum Thornworth beats Yaw Opompong on points (UD)' };
    await services.control('content', { events: [result] });
  }
  return fight;
}
