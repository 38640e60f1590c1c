import { THEME_MIN } from '../palette';
import type { Theme, ThemeBase, ThemeGroups, ThemeId } from '../types';

/** What a theme changes; `undefined` takes a field away. */
export type Differences<Group = ThemeGroups> = {
  [Key in keyof Group]?: NonNullable<Group[Key]> extends string | number | readonly unknown[]
    ? Group[Key]
    : Differences<NonNullable<Group[Key]>>;
};

type Fields = Record<string, unknown>;

const isFields = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

function change(fields: Fields, differences: Fields): Fields {
  const changed = { ...fields };
  for (const [name, value] of Object.entries(differences)) {
    if (value === undefined) delete changed[name];
    else changed[name] = isFields(value) ? change(isFields(changed[name]) ? changed[name] : {}, value) : value;
  }
  return changed;
}

/** One theme: the scales, its base colours, and the standard groups with each set of differences laid over them. */
export function createTheme(
  id: ThemeId,
  base: ThemeBase,
  standard: (base: ThemeBase) => ThemeGroups,
  ...differences: Differences[]
): Theme {
  const groups = differences.reduce<Fields>(change, standard(base)) as ThemeGroups;
  return { space: { ...THEME_MIN.space }, radius: { ...THEME_MIN.radius }, ...base, id, ...groups };
}
