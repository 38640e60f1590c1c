export interface QuizOption {
  attributes: { uuid: string; text: string };
}

/** One poll question of a post or an event. */
export interface QuizFight {
  attributes: { uuid: string; title: string; visibility_type: string };
  relations: { options: QuizOption[] };
}
