import type { TextKey, Translate } from '@/core/shared/text';

/** The content service writes these in English. */
const WEIGHTS = new Map<string, TextKey>([
  ['minimumweight', 'fight.weight.minimumweight'],
  ['strawweight', 'fight.weight.strawweight'],
  ['light flyweight', 'fight.weight.lightFlyweight'],
  ['junior flyweight', 'fight.weight.lightFlyweight'],
  ['flyweight', 'fight.weight.flyweight'],
  ['super flyweight', 'fight.weight.superFlyweight'],
  ['bantamweight', 'fight.weight.bantamweight'],
  ['super bantamweight', 'fight.weight.superBantamweight'],
  ['featherweight', 'fight.weight.featherweight'],
  ['super featherweight', 'fight.weight.superFeatherweight'],
  ['lightweight', 'fight.weight.lightweight'],
  ['super lightweight', 'fight.weight.superLightweight'],
  ['light welterweight', 'fight.weight.superLightweight'],
  ['welterweight', 'fight.weight.welterweight'],
  ['super welterweight', 'fight.weight.superWelterweight'],
  ['light middleweight', 'fight.weight.superWelterweight'],
  ['middleweight', 'fight.weight.middleweight'],
  ['super middleweight', 'fight.weight.superMiddleweight'],
  ['light heavyweight', 'fight.weight.lightHeavyweight'],
  ['cruiserweight', 'fight.weight.cruiserweight'],
  ['bridgerweight', 'fight.weight.bridgerweight'],
  ['heavyweight', 'fight.weight.heavyweight'],
]);

/** "junior welterweight", not "Catchweight (72 kg)". */
const NAME = /^\s*(?:[a-z]+ )?[a-z]*weight\s*$/i;

/** A weight class in the language of the app; one that isn't known stays as it is written, but for its capitals. */
export function localizeWeightLabel(text: string, t: Translate): string {
  const key = WEIGHTS.get(text.trim().toLowerCase());
  if (key) return t(key);
  return NAME.test(text) ? text.replace(/\b[a-z]/g, (letter) => letter.toUpperCase()) : text;
}
