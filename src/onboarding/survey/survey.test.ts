import { renderHook } from '@testing-library/react';
import { userAuthSelect } from '@/core/shared/authState';
import { store } from '@/core/store';
import type { AuthUser } from '@/platform/auth';
import { setSession, type Session } from '@/platform/localServices/session';
import { remoteConfig } from '@/platform/remoteConfig';
import { standInContentService } from '@/testing/contentService';
import {
  activeSurveySessionState,
  advicesState,
  completedSurveyIdsState,
  ratesState,
  userSurveyShowState,
} from '../state';
import { advicesInitial, ratesInitial } from './questions';
import { isSurveyDue, loadSurvey, setAdvice, setRate } from './session';
import { useSubmit } from './submit';

/**
 * Jest lifts `jest.mock` above the imports and lets its factories use outer variables whose names
 * begin with `mock`.
 */
const mockSetDoc = jest.fn();
/** What the person's document has. */
let mockSubmissions: Record<string, object> = {};
jest.mock('@/platform/documents', () => ({
  ...jest.requireActual('@/platform/documents'),
  // Wrapped in a function, so `mockSetDoc` is looked up at the call and not while the mock is
  // being built.
  setDoc: (...args: unknown[]) => mockSetDoc(...args),
  // Reads the variable at each call, so a test can assign other submissions halfway.
  getDoc: async () => ({ data: () => mockSubmissions }),
}));
jest.mock('@/account/useUserAddedData', () => ({
  useUserAddedData: () => ({ getUserAddedData: async () => ({ name: 'Mia' }) }),
}));

/**
 * Built to be awkward: the questions are out of order, one has an unknown type, and the interval
 * comes as text.
 */
const SURVEY = {
  id: 5,
  show_every_n_launches: '3',
  questions: [
    { id: 1, type: 'text', prompt: 'Last', sort_order: 9 },
    { id: 2, type: 'stars', prompt: 'Second', sort_order: 2 },
    { id: 3, type: 'slider', prompt: 'Unknown', sort_order: 0 },
    { id: 4, type: 'stars', prompt: 'First', sort_order: 1 },
  ],
};

let service: ReturnType<typeof standInContentService>;

/**
 * The atoms and the service's session each hold the account, so both are set. An anonymous user
 * plays the visitor, `null` is nobody.
 */
function signIn(uid: string | null, isAnonymous = false) {
  store.set(userAuthSelect, uid === null ? null : ({ uid, isAnonymous, providerData: [] } as unknown as AuthUser));
  setSession(uid ? ({ account: { uid, isAnonymous }, idToken: uid, expiresAt: Infinity } as Session) : null);
}

/**
 * By default the app's own survey has its turn at every tenth launch.
 */
const configure = (mode: string, showUserSurvey = 10) =>
  remoteConfig.setDefaults({ mysql_write_survey: mode, showUserSurvey });
const serve = (survey: unknown) => (service.answer = () => ({ body: { data: survey } }));
/**
 * `submit` comes from a hook, so it is taken from a rendered one.
 */
const submit = () => renderHook(() => useSubmit()).result.current.submit();
const titles = () => store.get(ratesState).map(({ title }) => title);

// The service must stand before `serve` gives it an answer.
beforeEach(async () => {
  service = standInContentService();
  serve(null);
  signIn('mia');
  await configure('both');
  mockSetDoc.mockReset();
  mockSubmissions = {};
  store.set(activeSurveySessionState, null);
  // New arrays with empty answers, so nothing counts as begun.
  store.set(ratesState, ratesInitial());
  store.set(advicesState, advicesInitial());
  store.set(completedSurveyIdsState, []);
  store.set(userSurveyShowState, false);
});

describe('a launch', () => {
  // The service's survey comes every third launch: 9 is a turn, 10 is not. Launch 10 would be the
  // turn of the app's own, which shows that it waits even for a survey without an interval. An
  // unreadable survey counts as none.
  test.each([
    ['of the service’s turn', SURVEY, 9, true],
    ['between the turns', SURVEY, 10, false],
    ['after the answer from another device', { ...SURVEY, already_completed: true }, 9, false],
    ['without a turn', { ...SURVEY, show_every_n_launches: null }, 10, false],
    ['without a survey of the service', null, 10, true],
    ['with one that can’t be read', { questions: 'none' }, 10, true],
    ['between the turns of the app’s own', null, 11, false],
  ])('%s', async (_name, survey, count, isDue) => {
    serve(survey);
    expect(await isSurveyDue(count)).toBe(isDue);
  });

  test('doesn’t ask again what was answered here', async () => {
    store.set(userSurveyShowState, true);
    expect(await isSurveyDue(10)).toBe(false);
    serve(SURVEY);
    // Stored as text on purpose: it must still match the number 5.
    store.set(completedSurveyIdsState, ['5']);
    expect(await isSurveyDue(9)).toBe(false);
  });

  // The app's own survey is known by a record without `survey_id`.
  test.each([
    ['the service’s', SURVEY, 9, { survey_id: 5 }],
    ['the app’s own', null, 10, { version: 1 }],
  ])('doesn’t ask for %s again that was answered on another phone', async (_name, survey, count, submission) => {
    serve(survey);
    // A submission for another survey doesn't count, so the first check still expects the survey
    // to be due.
    mockSubmissions = { other: { survey_id: 4 } };
    expect(await isSurveyDue(count)).toBe(true);
    mockSubmissions = { other: { survey_id: 4 }, this: submission };
    expect(await isSurveyDue(count)).toBe(false);
  });

  // Launch 10 is the turn of the app's own survey, so the result depends on the store alone.
  test.each([
    ['nobody', null, 'both', false],
    ['a visitor', 'guest', 'mysql', false],
    ['a visitor', 'guest', 'firebase', true],
    ['a fan', 'mia', 'mysql', true],
  ])('asks %s (%s) only where answers are taken: %s', async (_name, uid, mode, isDue) => {
    signIn(uid, uid === 'guest');
    await configure(mode);
    expect(await isSurveyDue(10)).toBe(isDue);
  });
});

test('the service’s questions come in its order, but never in the place of begun answers', async () => {
  serve(SURVEY);
  const [first] = store.get(ratesState);
  // Not awaited yet, so the rating below falls between the request and its answer.
  const loading = loadSurvey();
  setRate({ ...first!, stars: 4 });
  await loading;
  // Somebody who comes back to them finds them.
  await loadSurvey();
  // Both loads were turned away: the first by the change during the fetch, the second by the
  // unsent star.
  expect(store.get(activeSurveySessionState)).toBeNull();
  expect(store.get(ratesState)[0]).toEqual({ ...first, stars: 4 });

  // Once sent, the answers no longer hold the place, and the next load may replace them.
  await submit();
  await loadSurvey();
  // Sort order 1 comes before 2, and the slider is gone.
  expect(titles()).toEqual(['First', 'Second']);
  expect(store.get(advicesState)).toEqual([{ id: '1', title: 'Last', text: '' }]);
});

// Answers begun by one account must not be sent under the next.
test('answers that were begun go with the account', async () => {
  serve(SURVEY);
  await loadSurvey();
  setAdvice({ id: '1', title: 'Last', text: 'A bell' });
  setRate({ id: '2', title: 'Second', stars: 5 });
  signIn('ben');
  expect(store.get(activeSurveySessionState)).toBeNull();
  await loadSurvey();
  await submit();
  const [, fields] = mockSetDoc.mock.calls[0];
  // The second account's record has the same questions with nothing answered: no star and no text
  // of the first.
  expect(Object.values(fields)).toEqual([expect.objectContaining({ stars: { 4: 0, 2: 0 }, texts: { 1: '' } })]);
});

describe('answers', () => {
  test('go to both stores', async () => {
    serve(SURVEY);
    await loadSurvey();
    setRate({ id: '2', title: 'Second', stars: 5 });
    setAdvice({ id: '1', title: 'Last', text: 'A bell' });
    await submit();
    // Sending the same answers again must not list the survey twice.
    await submit();
    expect(store.get(completedSurveyIdsState)).toEqual([5]);

    const [, fields] = mockSetDoc.mock.calls[0];
    // The record lies under its own `created_at`, the one field of the write.
    const [[key, record]] = Object.entries<object>(fields) as [[string, object]];
    expect(record).toEqual({
      stars: { 4: 0, 2: 5 },
      texts: { 1: 'A bell' },
      added_data: { name: 'Mia' },
      created_at: key,
      version: 2,
      survey_id: 5,
    });
    // Question 4 was not rated: the document keeps it with 0, the request leaves it out.
    const sent = service.requests.find(({ url }) => url.endsWith('/v2/surveys/5/answers'));
    expect(JSON.parse(sent!.body!)).toEqual({
      answers: [
        { question_id: 2, value: { stars: 5 } },
        { question_id: 1, value: { text: 'A bell' } },
      ],
      firestore_key: key,
    });
  });

  // The documents refuse in each case, so a send succeeds just where the service takes it: for a
  // signed-in account in a mode that writes there.
  test.each([
    ['taken by one store', 'mia', 'both', true],
    ['refused by the only store', 'mia', 'firebase', false],
    ['of a visitor, refused by the documents', 'guest', 'both', false],
    ['of a visitor, for whom there is no store', 'guest', 'mysql', false],
    ['of nobody', null, 'both', false],
  ])('%s', async (_name, uid, mode, isTaken) => {
    signIn(uid, uid === 'guest');
    await configure(mode);
    mockSetDoc.mockRejectedValue(new Error('refused'));
    const result = submit();
    await (isTaken ? expect(result).resolves.toBeUndefined() : expect(result).rejects.toThrow('SURVEY_SUBMIT_FAILED'));
    // The app's own survey is in use here, so its flag shows whether the send was marked as
    // answered.
    expect(store.get(userSurveyShowState)).toBe(isTaken);
  });
});
