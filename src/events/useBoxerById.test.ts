/*
 * Checks how summaryAttributes pairs the ids asked for with boxers.
 */
import type { BoxersData } from '@/services/records';
import { summaryAttributes } from './useBoxerById';

const record = (id: number, uuid: string) => ({ attributes: { id, uuid } }) as BoxersData;

it('matches boxers to the ids asked for: first by uuid in any case, then by number', () => {
  // One boxer's uuid is another's number, so '12' must give 7; '' finds nobody, though a record
  // has an empty uuid.
  const records = [record(12, 'ab-1'), record(7, '12'), record(3, '')];
  const found = summaryAttributes(['AB-1', '12', '3', '', 'gone'], records);
  expect(found.map(({ id, _requestedUuid }) => [_requestedUuid, id])).toEqual([
    ['AB-1', 12],
    ['12', 7],
    ['3', 3],
  ]);
});
