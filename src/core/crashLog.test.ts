/*
 * Pins the order in which errorText looks for a text: a message with its code, a plain string,
 * JSON, and at last String().
 */
import { errorText } from './crashLog';

const cyclic: Record<string, unknown> = { code: 'auth/internal' };
// Makes JSON.stringify throw, which leads to the last resort.
cyclic.self = cyclic;

test.each([
  [new Error('no network'), 'no network'],
  [Object.assign(new Error('gone'), { code: 'auth/user-not-found' }), 'auth/user-not-found: gone'],
  [{ reason: 'busy' }, '{"reason":"busy"}'],
  ['plain', 'plain'],
  [undefined, 'undefined'],
  [cyclic, '[object Object]'],
  [{ ...cyclic, message: 'inner fault' }, 'auth/internal: inner fault'],
])('every error has a text: %#', (error, text) => {
  expect(errorText(error)).toBe(text);
});
