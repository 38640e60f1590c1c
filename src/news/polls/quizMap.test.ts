import { documentToQuiz, isOpen, mergeQuiz } from './quizMap';

test('a poll document gives the questions that can be asked, their options ordered by id', () => {
  const quiz = documentToQuiz({
    winner: { title: 'Who wins?', options: { b: 'No', a: 'Yes', 10: 'Ten', 9: 'Nine' }, visible: ['now'], note: 1 },
    broken: { title: 'Who wins?', options: { a: 'Yes', b: 7 } },
    untitled: { options: { a: 'Yes' } },
    text: 'Who wins?',
    nothing: null,
  });
  expect([...quiz.keys()]).toEqual(['winner']);
  expect(quiz.get('winner')).toMatchObject({ title: 'Who wins?', visible: ['now'], note: 1 });
  const options = Object.values(quiz.get('winner')?.options ?? {}).sort((a, b) => a.index - b.index);
  expect(options.map(({ title }) => title)).toEqual(['Ten', 'Nine', 'Yes', 'No']);
  expect(documentToQuiz(undefined).size).toBe(0);
});

test('the options on the screen keep their places when the poll document comes', () => {
  const options = { no: { title: 'No', index: 0 }, yes: { title: 'Yes', index: 1 } };
  const document = documentToQuiz({ winner: { title: 'Who?', options: { draw: 'Draw', yes: 'Yes!', no: 'No!' } } });
  const merged = mergeQuiz(new Map([['winner', { title: 'Who wins?', options }]]), document);
  expect(merged.get('winner')).toEqual({
    title: 'Who?',
    options: { no: { title: 'No!', index: 0 }, yes: { title: 'Yes!', index: 1 }, draw: { title: 'Draw', index: 2 } },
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
