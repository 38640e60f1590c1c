/*
 * Checks what an event page works with before and after its event is loaded. Params of any shape
 * are turned into a placeholder event, which must then be recognised as the same record as the
 * loaded one. The last tests cover two helpers of the page, for the order and choice of network
 * names and for the links that may be shown.
 */
import type { FightEvent } from '@/services/records';
import { isSameRecord } from '@/core/utils';
import { createFightParamsExtend } from './fightParams';
import { getOrderedNetworkNames } from './page/networkNames';
import { isFightLink } from './page/useLinks';

/**
 * The mixed case matters: the key must keep it as given, yet still match a record whose uuid is in
 * lower case.
 */
const UUID = '8F14E45F-ceea-467f-a1d6-0b9e3c2f1a77';

it.each<[string, unknown, number, string]>([
  ['an id', { id: 12 }, 12, ''],
  ['an id as text', { id: ' 12 ' }, 12, ''],
  ['an id as text beside a uuid', { id: '12', uuid: UUID }, 12, UUID],
  ['a uuid in place of the id', { id: UUID }, 0, UUID],
  ['a uuid alone', { uuid: UUID, title: 'Night' }, 0, UUID],
  ['a uuid beside an id that is none', { id: NaN, uuid: UUID }, 0, UUID],
  ['an id of 0', { id: 0, title: 'Night' }, 0, ''],
  ['an id of 0 as text', { id: '0' }, 0, ''],
  ['no record', 'events/12', 0, ''],
  ['nothing', undefined, 0, ''],
])('reads the event from %s', (_name, params, id, uuid) => {
  const event = createFightParamsExtend(params);
  expect(event).toMatchObject({ id, uuid, type: 'min' });
  // None of these params has a start, so the placeholder's own, one day ahead, must show through.
  expect(event.start_at).toBeGreaterThan(Date.now());
});

it('keeps what the caller knew and never what it did not', () => {
  // An undefined location would overwrite the empty default if it were spread, so it has to be
  // filtered out first. The type is set last and stays "min" whatever the caller sends.
  const event = createFightParamsExtend({ id: 12, type: 'full', title: 'Night', start_at: 5, location: undefined });
  expect(event).toMatchObject({ id: 12, type: 'min', title: 'Night', start_at: 5, location: '' });
});

it('knows the event that was asked for', () => {
  const loaded = { id: 12, uuid: UUID.toLowerCase() } as FightEvent;
  const isAnswer = (params: object) => isSameRecord(createFightParamsExtend(params), loaded);
  // When both sides have an id, it decides: 13 against 12 fails although the uuids agree.
  expect([{ id: '12' }, { id: UUID }, { id: 13, uuid: UUID }, { uuid: 'other' }].map(isAnswer)).toEqual([
    true,
    true,
    false,
    false,
  ]);
  // One side has no id and the other no uuid, so there is nothing to compare, and the two count as
  // the same.
  expect(isSameRecord(createFightParamsExtend({ uuid: UUID }), { ...loaded, uuid: '' })).toBe(true);
  expect(isSameRecord(createFightParamsExtend({ id: 12 }), { ...loaded, id: '12' as unknown as number })).toBe(true);
});

const network = (id: number, name = `Own ${id}`, alias = `n${id}`) => ({ id, name, alias });

// The main network is found by its alias. A name from the catalogue goes before the event's own,
// which is why network 1 reads "Known 1". Own names serve as a fallback in a list, but not for a
// single network outside one.
it.each([
  ['the main one first', [network(1), network(2), network(3)], 'n3', ['Own 3', 'Known 1', 'Own 2']],
  ['the order of the event without a main one', [network(2), network(1)], null, ['Own 2', 'Known 1']],
  ['no empty names', [network(2, ''), network(1)], 'n2', ['Known 1']],
  ['a single one that the catalogue knows', network(1), null, ['Known 1']],
  ['a single one that nobody knows', network(2), null, []],
  ['none', undefined, null, []],
])('names the networks: %s', (_name, networks, main, names) => {
  expect(getOrderedNetworkNames(networks, main, { 1: network(1, 'Known 1') })).toEqual(names);
});

it('lets only links with a title and a web address through', () => {
  const url = 'https://radio.example.com';
  const entries = [
    { title: 'Radio', url },
    { title: '', url },
    { url },
    { title: 'Radio', url: 'javascript:alert(1)' },
    null,
    'x',
  ];
  expect(entries.map(isFightLink)).toEqual([true, false, false, false, false, false]);
});
