import { times } from '@/core/times';
import type { BodyMeasure, BoxerAttributes } from '@/services/records';

/** The rows of a boxer's info, in their order. Each key is also the key of the row's label. */
export const BoxerInfoOrder = [
  'boxerProfile.info.fights',
  'boxerProfile.info.kos',
  'boxerProfile.info.birthName',
  'boxerProfile.info.alias',
  'boxerProfile.info.division',
  'boxerProfile.info.age',
  'boxerProfile.info.height(cm/in)',
  'boxerProfile.info.reach(cm/in)',
  'boxerProfile.info.stance',
  'boxerProfile.info.nationality',
  'boxerProfile.info.hometown',
] as const;

export type BoxerInfoKey = (typeof BoxerInfoOrder)[number];

const UNKNOWN = '-';
const CM_PER_INCH = 2.54;
const INCHES_PER_FOOT = 12;

const capitalised = (text: string): string => text.charAt(0).toUpperCase() + text.slice(1);

/** The parts before and after the point, as written: "5.10" isn't 5.1. */
const splitMeasure = (value: BodyMeasure): string[] => String(value).trim().split(/[.,]/);

/** Feet before the point, whole inches after it. */
function cmWithFeet(height: BodyMeasure): string {
  const [feet = 0, inches = 0] = splitMeasure(height).map(Number);
  const total = feet * INCHES_PER_FOOT + inches;
  if (!total) return UNKNOWN;
  return `${Math.round(total * CM_PER_INCH)} / ${feet}'${inches ? ` ${inches} "` : ''}`;
}

/** The nearest quarter below the next whole inch. */
function inchFractionToString(digits: string): string {
  const tenths = Number(`0.${digits}`) * 10;
  if (tenths < 1.125 || tenths >= 8.625) return '';
  if (tenths < 3.625) return '¼';
  return tenths < 6.125 ? '½' : '¾';
}

function cmWithInch(reach: BodyMeasure): string {
  const [inches = '', digits = '0'] = splitMeasure(reach);
  const total = Number(`${inches}.${digits}`);
  if (!total) return UNKNOWN;
  return `${Math.trunc(total * CM_PER_INCH)} / ${inches}" ${inchFractionToString(digits)}`;
}

function fullYearsSince(date: string): string {
  const years = Math.trunc((Date.now() - Date.parse(date)) / times.year);
  return Number.isNaN(years) ? UNKNOWN : String(years);
}

export const getBoxerBirthName = ({ first_name, last_name }: BoxerAttributes): string => `${first_name} ${last_name}`;

/** The name with the ring name in its middle, as the blocks of the boxer lists show it. */
export const getBoxerBirthNameList = ({ first_name, nickname, last_name }: BoxerAttributes): string =>
  ` ${first_name} ${nickname || ''} ${last_name}`;

/** Wins, losses and draws. */
export const getBoxerFights = ({ won, lost, draw }: Pick<BoxerAttributes, 'won' | 'lost' | 'draw'>): string =>
  [won, lost, draw].map((count) => count ?? 0).join(' - ');

function getKnockouts({ won, won_ko }: BoxerAttributes): string {
  const share = won ? won_ko / won : 0;
  return `${won_ko} (${new Intl.NumberFormat(undefined, { style: 'percent' }).format(share)})`;
}

/** "superMiddleweight" as people write it. */
export function formatDivision<Division extends string | null | undefined>(division: Division): Division | string {
  if (!division) return division;
  const [, prefix, rest] = /^(junior|super)(.+)$/i.exec(division) ?? [];
  if (prefix && rest) return `${prefix} ${capitalised(rest)}`;
  return division.toLowerCase() === 'lightheavyweight' ? 'Light Heavyweight' : capitalised(division);
}

/** A boxer's place on a list: "p4p", "all" (which ranks nobody) or a division. */
export function getBoxerRankPlace(
  { p4p_place, division_place }: Pick<BoxerAttributes, 'p4p_place' | 'division_place'>,
  list: string,
): string | undefined {
  if (list === 'p4p' && p4p_place) return `#${p4p_place}`;
  return list === 'all' || !division_place ? undefined : `#${division_place}`;
}

/** What each row says; "-" when nothing is known. */
export const BoxerInfoValues: Record<BoxerInfoKey, (boxer: BoxerAttributes) => string> = {
  'boxerProfile.info.fights': getBoxerFights,
  'boxerProfile.info.kos': getKnockouts,
  'boxerProfile.info.birthName': getBoxerBirthName,
  'boxerProfile.info.alias': ({ nickname }) => nickname || UNKNOWN,
  'boxerProfile.info.division': ({ division }) => division || UNKNOWN,
  'boxerProfile.info.age': ({ birth_date }) => fullYearsSince(birth_date),
  'boxerProfile.info.height(cm/in)': ({ height }) => cmWithFeet(height),
  'boxerProfile.info.reach(cm/in)': ({ reach }) => cmWithInch(reach),
  'boxerProfile.info.stance': ({ stance }) => capitalised(stance ?? '') || UNKNOWN,
  'boxerProfile.info.nationality': ({ nationality }) => nationality || UNKNOWN,
  'boxerProfile.info.hometown': ({ hometown }) => hometown || UNKNOWN,
};
