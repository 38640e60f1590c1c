import type { BoxersData } from '@/services/records';
import type { BoxersType } from '../state';

export type BoxersListSection = { id: string; title: string | null; data: BoxersData[] };

/** A ranking is one section without a title; everybody stands under the first letter of the last name. */
export function boxersToSections(type: BoxersType, boxers: BoxersData[]): BoxersListSection[] {
  if (boxers.length === 0) return [];
  if (type === 'p4p') return [{ id: type, title: null, data: boxers }];
  const sections = new Map<string, BoxersListSection>();
  for (const boxer of boxers) {
    const { last_name, first_name } = boxer.attributes;
    const [letter = '#'] = (last_name.trim() || first_name.trim()).toUpperCase();
    const section = sections.get(letter);
    if (section) section.data.push(boxer);
    else sections.set(letter, { id: letter, title: letter, data: [boxer] });
  }
  return [...sections.values()].sort((a, b) => (a.id < b.id ? -1 : 1));
}
