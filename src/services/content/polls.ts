/*
 * Reshapes quizzes into QuizFight records, keeping the order of quizzes and options and leaving
 * other payload fields behind.
 */
import type { QuizFight } from '../records';
import type { MobileQuiz } from './payloads';

export const mobileQuizzesToQuizFight = (quizzes: MobileQuiz[]): QuizFight[] =>
  quizzes.map(({ uuid, title, visibility_type, options }) => ({
    attributes: { uuid, title, visibility_type },
    relations: { options: options.map((option) => ({ attributes: { uuid: option.uuid, text: option.text } })) },
  }));
