/*
 * Checks the steps from a chosen list and typed name to the boxers shown: the request, the search
 * by words, the sections, the ranking and the order by fans. Most cases call the pure functions
 * directly. Only the caching case renders the hook, with a mocked api and a real query client.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { renderHook, waitFor } from '@testing-library/react';
import { createElement, type PropsWithChildren } from 'react';
import { api } from '@/services/api';
import type { BoxerAttributes, BoxersData } from '@/services/records';
import { boxersToSections } from './boxersToSections';
import { getListRanking } from './boxersLook';
import { findBoxers, getBoxersRequest, toSearchWords, useBoxersQuery } from './useBoxersQuery';
import { sortByFans } from './useBoxersList';

/**
 * The id is the length of the last name, so names of equal length share an id. Tests that look
 * boxers up by id need lengths that differ.
 */
const boxer = (first_name: string, last_name: string, nickname?: string): BoxersData => ({
  attributes: { id: last_name.length, first_name, last_name, nickname } as BoxerAttributes,
});
const lastNames = (boxers: readonly BoxersData[]) => boxers.map(({ attributes }) => attributes.last_name);

it.each([
  ['p4p', 'all', '', false, { type: 'p4p', limit: 20 }],
  ['p4p', 'all', '', true, { type: 'p4p', limit: 100 }],
  ['p4p', 'Flyweight', '', true, { type: 'division', limit: 10, division: ['Flyweight'] }],
  ['all', 'Flyweight', '', true, { type: 'all', limit: 20, division: ['Flyweight'] }],
  ['all', 'fan_score', '', false, { type: 'all', limit: 20 }],
  ['all', 'Flyweight', 'lee', false, { type: 'all', limit: 1000 }],
] as const)('asks for the %s list with the pill %s and the words "%s"', (type, alias, name, isStatistics, expected) => {
  // toEqual ignores keys that are undefined, so rows without a division also match a request
  // holding division: undefined.
  expect(getBoxersRequest({ type, alias, words: toSearchWords(name), isStatistics })).toEqual(expected);
});

it('finds every word in one of the names', () => {
  const boxers = [boxer('Sam', 'Lee', 'The Anchor'), boxer('Samuel', 'Ortiz'), boxer('Ana', 'Leeds')];
  const find = (text: string) => lastNames(findBoxers(boxers, toSearchWords(text)));
  expect(toSearchWords('  Sam \t lee ')).toEqual(['Sam', 'lee']);
  // "SAM" also matches inside "Samuel", and " anchor  sam" is found across nickname and first
  // name. "lee ortiz" finds nobody, because both words must fit the same boxer.
  expect(['SAM', ' anchor  sam', 'lee', 'lee ortiz', ''].map(find)).toEqual([
    ['Lee', 'Ortiz'],
    ['Lee'],
    ['Lee', 'Leeds'],
    [],
    ['Lee', 'Ortiz', 'Leeds'],
  ]);
});

it('loads everybody once, whatever is searched for', async () => {
  const data = [boxer('Sam', 'Lee'), boxer('Ana', 'Ortiz')];
  const ask = jest
    .spyOn(api, 'boxers')
    .mockResolvedValue({ data: { data, pagination: { total: 2, offset: 0, limit: 1000 } } });
  // A client of its own keeps cached answers of other tests out.
  const client = new QueryClient();
  const wrapper = ({ children }: PropsWithChildren) => createElement(QueryClientProvider, { client }, children);
  const { result, rerender, unmount } = renderHook(
    ({ name }) => lastNames(useBoxersQuery({ type: 'all', name, focus: true }).boxers),
    { wrapper, initialProps: { name: 'le' } },
  );
  await waitFor(() => expect(result.current).toEqual(['Lee']));
  rerender({ name: 'an' });
  // No waiting is needed here: a search request holds no words, so "le" and "an" share one query
  // key and only the filter runs again.
  expect(result.current).toEqual(['Ortiz']);
  expect(ask).toHaveBeenCalledTimes(1);
  unmount();
  client.clear();
});

it('puts everybody under the first letter of the last name', () => {
  const boxers = [
    boxer('A', 'álvarez'),
    boxer('B', 'Zola'),
    boxer('C', 'adams'),
    boxer('D', 'Abel'),
    boxer('Evan', ''),
  ];
  // Sections sort by character code, which puts "Á" after "Z". Inside a section the given order
  // stays, so "adams" precedes "Abel". Without a last name, "Evan" is filed by the first name.
  expect(boxersToSections('all', boxers).map(({ title, data }) => [title, lastNames(data)])).toEqual([
    ['A', ['adams', 'Abel']],
    ['E', ['']],
    ['Z', ['Zola']],
    ['Á', ['álvarez']],
  ]);
  expect(boxersToSections('p4p', boxers)).toEqual([{ id: 'p4p', title: null, data: boxers }]);
});

it('ranks by place, by division or not at all', () => {
  const ask = [
    ['p4p', 'fan_score'],
    ['p4p', 'all'],
    ['p4p', 'Flyweight'],
    ['all', 'all'],
  ] as const;
  expect(ask.map(([type, alias]) => getListRanking(type, alias))).toEqual(['p4p', 'p4p', 'Flyweight', undefined]);
  // The ids 1 to 3 are the name lengths. "x" and "xyz" tie at 5 and keep their order, as the sort
  // is stable.
  const counts: Record<string, number> = { 1: 5, 2: 9, 3: 5 };
  const boxers = [boxer('A', 'x'), boxer('B', 'xy'), boxer('C', 'xyz')];
  expect(lastNames(sortByFans(boxers, (id) => counts[id] ?? 0))).toEqual(['xy', 'x', 'xyz']);
});
