/*
 * Pins down how poll questions are read, merged and opened, with plain objects in place of a real
 * poll document. The first two tests follow one path: a raw document becomes a map of questions,
 * which is then merged into those already shown. The last one checks the rule for voting by event
 * state.
 */
import { documentToQuiz, isOpen, mergeDocument } from './quizMap';

test('a poll document gives the questions that can be asked, their options ordered by id', () => {
  // One option that isn't text, such as the 7 in `broken`, drops its whole question, while unknown
  // fields like `note` are carried along.
  const quiz = documentToQuiz({
    winner: { title: 'Who wins?', options: { b: 'No', a: 'Yes', 10: 'Ten', 9: 'Nine' }, visible: ['now'], note: 1 },
    broken: { title: 'Who wins?', options: { a: 'Yes', b: 7 } },
    untitled: { options: { a: 'Yes' } },
    text: 'Who wins?',
    nothing: null,
  });
  expect([...quiz.keys()]).toEqual(['winner']);
  expect(quiz.get('winner')).toMatchObject({ title: 'Who wins?', visible: ['now'], note: 1 });
  // Objects list integer-like keys by number, 9 before 10, but the ids are compared as strings, so
  // '10' gets index 0 and '9' index 1. Only `index` tells the order.
  const options = Object.values(quiz.get('winner')?.options ?? {}).sort((a, b) => a.index - b.index);
  expect(options.map(({ title }) => title)).toEqual(['Ten', 'Nine', 'Yes', 'No']);
  expect(documentToQuiz(undefined).size).toBe(0);
});

test('what is on the screen keeps its place and its language when the poll document comes', () => {
  const options = { no: { title: 'Nein', index: 0 }, yes: { title: 'Ja', index: 1 } };
  const document = documentToQuiz({
    winner: { title: 'Who wins?', options: { draw: 'Draw', yes: 'Yes', no: 'No' }, visible: 'now' },
    round: { title: 'Which round?', options: { a: 'The first' } },
  });
  // By id, `draw` would come first. It has no known place, which counts as Infinity, so it goes
  // behind `no` and `yes` and gets index 2.
  const merged = mergeDocument(new Map([['winner', { title: 'Wer gewinnt?', options }]]), document);
  expect(Object.fromEntries(merged)).toEqual({
    winner: {
      title: 'Wer gewinnt?',
      visible: 'now',
      options: { no: { title: 'Nein', index: 0 }, yes: { title: 'Ja', index: 1 }, draw: { title: 'Draw', index: 2 } },
    },
    round: { title: 'Which round?', options: { a: { title: 'The first', index: 0 } } },
  });
});

test.each<[unknown, string[] | undefined, boolean]>([
  [undefined, ['past'], true],
  ['', ['past'], true],
  ['all', [], true],
  ['now', undefined, true],
  ['now', ['now'], true],
  ['now', ['past'], false],
  [['now', 'now_up'], ['reminder', 'now_up'], true],
  [['now', 'now_up'], ['past', 'past_finish'], false],
])('a question for %j is open in %j: %s', (visible, states, expected) => {
  expect(isOpen(visible, states)).toBe(expected);
});
