/*
 * Builds the routes for sign-in links, the own profile, scorecards, fan stars, rankings, surveys
 * and news views. Links, scorecards and survey answers live in journal tables opened here, while
 * profiles, stars and rankings are read from the documents. Signing in takes two calls: the
 * request stores a token and puts its link into the outbox, and the second call trades the token
 * for a custom token. The helpers that refuse a call, such as notFound and invalid, do not return,
 * so nothing after them runs.
 */
import { randomUUID } from 'node:crypto';
import { isMap } from '../../../src/platform/localServices/documentQuery.ts';
import type { Core } from '../core.ts';
import { starredIn, starsLeft } from '../limits.ts';
import { countView, viewsOf } from '../views.ts';
import { forbidden, idOf, invalid, notFound, textOf, type Route } from './routes.ts';

/**
 * One person has one card for each event; the route that saves cards keeps to this by looking for
 * the pair of uid and event_id first.
 */
export type ScorecardRecord = {
  id: string;
  uid: string;
  event_id: number;
  payload: unknown;
  /**
   * Null until a caller names one; a later save without it keeps the earlier value.
   */
  firestore_id: string | null;
  updated_at: number;
};

/**
 * What the service would have sent; tests and developers read it instead of a mailbox. The link is a path of the app,
 * whatever address the caller names: elsewhere the token would open the account to others.
 */
export type Mail = { to: string; link: string };

/**
 * Fifteen minutes in milliseconds, the lifetime of a sign-in link.
 */
const QUARTER = 15 * 60_000;

/**
 * The id is part of the key under which answers are stored, so with a new id everybody counts as
 * not having answered yet.
 */
const SURVEY = {
  id: 1,
  title: 'Fight night check-in',
  invitation_title: 'Two minutes for better fight nights?',
  invitation_body: 'Tell us what you like and what you miss.',
  thank_you_title: 'Thank you!',
  thank_you_body: 'We read every answer.',
  show_every_n_launches: 10,
  questions: [
    { id: 1, type: 'stars', prompt: 'How easy is it to find the fights you care about?', sort_order: 1 },
    { id: 2, type: 'stars', prompt: 'How do you like the live chat?', sort_order: 2 },
    { id: 3, type: 'text', prompt: 'What should we build next?', sort_order: 3 },
    { id: 4, type: 'text', prompt: 'Where do you watch most fights, and with whom?', sort_order: 4 },
    { id: 5, type: 'text', prompt: 'Which boxers do you miss here?', sort_order: 5 },
    { id: 6, type: 'text', prompt: 'Anything else?', sort_order: 6 },
  ],
};

/**
 * The outbox belongs to the caller and is only appended to here, so whoever holds the same array
 * sees new e-mails at once.
 */
export function accountRoutes(core: Core, outbox: Mail[]): Route[] {
  const { accounts, documents, journal, now } = core;
  // Keyed by the token itself; expiresAt is in milliseconds on the clock of core.now.
  const links = journal.table<{ uid: string; expiresAt: number }>('magic_links');
  const scorecards = journal.table<ScorecardRecord>('scorecards');
  const surveys = journal.table<unknown>('survey_answers');

  /** The answer is the same for an address without an account, or anybody could find out who has one. */
  function sendLink(email: string): { sent: true } {
    const account = accounts.withEmail(email);
    if (!account) return { sent: true };
    const token = randomUUID();
    links.set(token, { uid: account.uid, expiresAt: now() + QUARTER });
    outbox.push({ to: email, link: `/android/auth/magic-link?token=${token}` });
    return { sent: true };
  }

  /** Stars are kept in the documents; the service reads them there. */
  const starsOf = (boxer: string): number => Number(documents.read(`boxerFans/${boxer}`)?.count ?? 0);

  return [
    ['POST', '/v2/auth/magic-link/request', 'everybody', ({ body }) => sendLink(textOf(body.email, 'email'))],
    [
      'POST',
      '/v2/auth/magic-link/consume',
      'everybody',
      ({ body }) => {
        // The account comes from the stored link, not from the caller: the token is the only proof
        // needed.
        const token = textOf(body.token, 'token');
        const link = links.get(token);
        // Deleted before the check, so each token gets one try, even if it turns out to be too
        // old.
        links.delete(token);
        // Unknown, used and expired tokens get the same answer. A link made at 0 expires at
        // 900,000: it still works in that very millisecond and fails in the next.
        if (!link || link.expiresAt < now()) return notFound('LINK_EXPIRED', 'This link can not be used any more.');
        return { custom_token: accounts.customToken(link.uid) };
      },
    ],
    ['POST', '/v2/me/sync', 'account', () => undefined],
    [
      'POST',
      '/v2/me/merge',
      'account',
      ({ body }) => {
        // Naming an address proves nothing: its owner gets a link and confirms with it.
        if (body.claim_email !== undefined) sendLink(textOf(body.claim_email, 'claim_email'));
      },
    ],
    [
      'GET',
      '/v2/me',
      'everybody',
      ({ uid }) => {
        const profile = documents.read(`usersPublic/${uid}`);
        // Nothing for somebody who has just come.
        return profile ? { display_name: profile.name, photo_url: profile.photo } : null;
      },
    ],
    [
      'GET',
      '/v2/me/scorecards',
      'account',
      ({ uid }) =>
        [...scorecards.values()]
          .filter((card) => card.uid === uid)
          .sort((a, b) => b.updated_at - a.updated_at)
          .map(({ id, event_id, payload, firestore_id }) => ({ id, event_id, payload, firestore_id })),
    ],
    [
      'POST',
      '/v2/me/scorecards',
      'account',
      ({ uid, body }) => {
        const eventId = idOf(body.event_id, 'event_id');
        if (!isMap(body.payload)) return invalid('payload is missing.');
        // Saving again for the same event replaces the payload but keeps the id, so a caller who
        // remembers the id can still delete the card.
        const known = [...scorecards.values()].find((card) => card.uid === uid && card.event_id === eventId);
        const card: ScorecardRecord = {
          id: known?.id ?? randomUUID(),
          uid,
          event_id: eventId,
          payload: body.payload,
          firestore_id: typeof body.firestore_id === 'string' ? body.firestore_id : (known?.firestore_id ?? null),
          updated_at: now(),
        };
        scorecards.set(card.id, card);
        return undefined;
      },
    ],
    [
      'DELETE',
      '/v2/me/scorecards/:id',
      'account',
      ({ uid, params }) => {
        const card = scorecards.get(params.id ?? '');
        // Somebody else's card is answered like one that does not exist, so ids of other people's
        // cards can not be probed.
        if (card?.uid !== uid) return notFound();
        scorecards.delete(card.id);
        return undefined;
      },
    ],
    [
      'POST',
      '/v2/me/fan-stars/votes',
      'account',
      ({ uid, body }) => {
        const boxer = idOf(body.boxer_id, 'boxer_id');
        // The star may have been given in the documents just before.
        const profile = documents.read(`usersPublic/${uid}`);
        // Stars already given to this boxer are added back to what is left. With none left and two
        // given here, a request for 2 passes (2 > 0 + 2 is false), while 3 is refused. Without
        // this, a vote already written to the documents would be counted twice.
        const given = starredIn(profile).filter((id) => id === String(boxer)).length;
        if (idOf(body.stars, 'stars') > starsLeft(profile) + given) return forbidden('You have no more stars to give.');
        // Nothing is stored: this route only checks, and the totals come from the documents.
        return undefined;
      },
    ],
    ['GET', '/v2/boxers/:id/fan-summary', 'everybody', ({ params }) => ({ total_stars: starsOf(params.id ?? '') })],
    [
      'GET',
      '/v2/rankings/fan-top-boxers',
      'everybody',
      ({ query }) => {
        // Without a ranking document the answer is an empty list.
        const { orderedIds } = documents.read('rankings/fanTop50') ?? {};
        // A limit that is missing, 0 or not a number becomes 50.
        const ids = Array.isArray(orderedIds) ? orderedIds.slice(0, Number(query.get('limit')) || 50) : [];
        // The order is that of the stored ranking, but each score is read now, so a score may be
        // higher than the one above it.
        return ids.map((id) => ({ boxer: { id: Number(id) }, fan_score: starsOf(String(id)) }));
      },
    ],
    [
      'GET',
      '/v2/surveys/active',
      'account',
      ({ uid }) => ({ ...SURVEY, already_completed: surveys.get(`${SURVEY.id}:${uid}`) !== undefined }),
    ],
    [
      'POST',
      '/v2/surveys/:id/answers',
      'account',
      ({ uid, params, body }) => {
        if (Number(params.id) !== SURVEY.id) return notFound();
        if (!Array.isArray(body.answers)) return invalid('answers is no list.');
        // One entry for each person and survey: a second answer replaces the first. The existence
        // of this key is what the active survey reports as already_completed.
        surveys.set(`${SURVEY.id}:${uid}`, { uid, answers: body.answers, firestore_key: body.firestore_key });
        return undefined;
      },
    ],
    [
      'POST',
      '/v2/me/survey',
      'account',
      ({ uid, body }) => {
        if (!isMap(body.payload)) return invalid('payload is missing.');
        // With a key from the caller, a repeated request overwrites its own entry; without one,
        // the time makes a separate entry.
        const key = typeof body.firestore_key === 'string' ? body.firestore_key : now();
        // The prefix 0 keeps these answers apart from those of SURVEY, whose id is 1, so they
        // never mark it as completed.
        surveys.set(`0:${uid}:${key}`, { uid, payload: body.payload, firestore_key: body.firestore_key });
        return undefined;
      },
    ],
    [
      'GET',
      '/v2/news/:id/impressions',
      'everybody',
      ({ params }) => {
        const count = viewsOf(core, params.id ?? '');
        // No views gives null instead of a count of 0.
        return count ? { count } : null;
      },
    ],
    ['POST', '/v2/news/:id/impressions', 'account', ({ params }) => void countView(core, params.id ?? '')],
  ];
}
