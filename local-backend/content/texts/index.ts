import { de } from './de.ts';
import { en, type Texts } from './en.ts';
import { es } from './es.ts';
import { fr } from './fr.ts';

export type { Texts };

const TEXTS: Record<string, Texts> = { en, de, es, fr };

/** Languages without texts of their own get the English ones. */
export const textsOf = (language: string): Texts => (Object.hasOwn(TEXTS, language) ? TEXTS[language]! : en);

export const fill = (text: string, values: Record<string, string | number>) =>
  text.replace(/\{(\w+)\}/g, (whole, name: string) => String(values[name] ?? whole));

/** A division's name as it stands inside a sentence. */
export function divisionInText({ divisions, hasCapitalNouns }: Texts, division: number): string {
  const name = divisions[division] ?? '';
  return hasCapitalNouns ? name : name.toLowerCase();
}
