import type { QuizFight } from '@/services/records';

export type QuizOption = {
  title: string;
  /** Its place among the options. */
  index: number;
};

type QuizOptions = Record<string, QuizOption>;

export type QuizQuestion = {
  title: string;
  /** The states of an event in which voting is open; always, when there are none. */
  visible?: unknown;
  options: QuizOptions;
};

/** The questions of a poll by their ids, in the order in which they came. */
export type QuizMap = ReadonlyMap<string, QuizQuestion>;

/** Votes by question and option. */
export type VotesReal = Record<string, Record<string, unknown> | undefined>;
/** The user's own choices by question and option. */
export type VotesUser = Record<string, Record<string, unknown> | undefined>;

export const isMap = (value: unknown): value is Record<string, unknown> => typeof value === 'object' && value !== null;
const isText = (value: unknown): value is string => typeof value === 'string';

/** The options of a poll document, which come without an order. */
export function optionsToQuizOptions(options: Record<string, unknown>): QuizOptions {
  const texts = Object.entries(options).filter((entry): entry is [string, string] => isText(entry[1]));
  texts.sort(([a], [b]) => (a < b ? -1 : 1));
  return Object.fromEntries(texts.map(([id, title], index) => [id, { title, index }]));
}

/** The questions of a poll document that can be asked. */
export function documentToQuiz(document: unknown): QuizMap {
  const quiz = new Map<string, QuizQuestion>();
  for (const [id, question] of Object.entries(isMap(document) ? document : {})) {
    if (!isMap(question) || !isText(question.title) || !isMap(question.options)) continue;
    if (!Object.values(question.options).every(isText)) continue;
    quiz.set(id, { ...question, title: question.title, options: optionsToQuizOptions(question.options) });
  }
  return quiz;
}

export const quizzesFightToQuiz = (quizzes: QuizFight[]): QuizMap =>
  new Map(
    quizzes.map(({ attributes: { uuid, title, visibility_type }, relations }) => {
      const options = relations.options.map(
        ({ attributes: option }, index) => [option.uuid, { title: option.text, index }] as const,
      );
      return [uuid, { title, visible: visibility_type, options: Object.fromEntries(options) }];
    }),
  );

/** Options that are shown keep their places: somebody may be about to press one. */
function keepPlaces(options: QuizOptions, shown: QuizOptions = {}): QuizOptions {
  const placeOf = (id: string): number => shown[id]?.index ?? Infinity;
  const sorted = Object.entries(options).sort(
    ([a, { index: indexA }], [b, { index: indexB }]) => placeOf(a) - placeOf(b) || indexA - indexB,
  );
  return Object.fromEntries(sorted.map(([id, option], index) => [id, { ...option, index }]));
}

/** The questions that are known, with newer ones in place of those with the same ids. */
export function mergeQuiz(known: QuizMap, newer: QuizMap): QuizMap {
  const merged = new Map(known);
  for (const [id, question] of newer) {
    merged.set(id, { ...question, options: keepPlaces(question.options, known.get(id)?.options) });
  }
  return merged;
}

/** A poll document has one language. Where the service's texts are known, which follow the reader's, those stay. */
export function mergeDocument(known: QuizMap, document: QuizMap): QuizMap {
  const translated = [...document].map(([id, question]) => {
    const { title = question.title, options = {} } = known.get(id) ?? {};
    const texts = Object.entries(question.options).map(([option, { index, ...own }]) => {
      const { title: text = own.title } = options[option] ?? {};
      return [option, { title: text, index }] as const;
    });
    return [id, { ...question, title, options: Object.fromEntries(texts) }] as const;
  });
  return mergeQuiz(known, new Map(translated));
}

/** The option of a question that the user has chosen. */
export const choiceOf = ({ options }: QuizQuestion, votes: Record<string, unknown> = {}): string | undefined =>
  Object.keys(options).find((option) => votes[option]);

/** Whether a question can be answered while what it belongs to is in one of `states`; posts have none. */
export function isOpen(visible: unknown, states?: string[]): boolean {
  if (!visible || visible === 'all' || !states) return true;
  return states.some((state) => (Array.isArray(visible) ? visible.includes(state) : visible === state));
}
