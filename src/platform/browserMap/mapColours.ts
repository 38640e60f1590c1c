import type { MapStyleRule } from '../types/map';

const covers = (wanted: string | undefined, name: string) =>
  wanted === undefined || name === wanted || name.startsWith(`${wanted}.`);

/** Gives the colour of a part of a feature; nothing for what is hidden. The last rule that fits wins. */
export function readColours(rules: readonly MapStyleRule[]) {
  const known = new Map<string, string | undefined>();
  return (feature: string, element: string): string | undefined => {
    const key = `${feature} ${element}`;
    if (!known.has(key)) {
      const stylers = rules
        .filter(({ featureType, elementType }) => covers(featureType, feature) && covers(elementType, element))
        .flatMap((rule) => rule.stylers);
      const isHidden = stylers.some(({ visibility }) => visibility === 'off');
      known.set(key, isHidden ? undefined : stylers.findLast(({ color }) => color)?.color);
    }
    return known.get(key);
  };
}

export type MapColours = ReturnType<typeof readColours>;
