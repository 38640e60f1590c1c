import { locale } from '@/platform/locale';

const MONDAY = 1;

const FIRST_DAYS: [day: number, countries: string][] = [
  [5, 'MV'],
  [6, 'AE AF BH DJ DZ EG IQ IR JO KW LY OM QA SD SY'],
  [
    0,
    'AG AS BD BR BS BT BW BZ CA CO DM DO ET GB GT GU HK HN ID IL IN JM JP KE KH KR LA MH MM MO MT MX MZ NI NP ' +
      'PA PE PH PK PR PT PY SA SG SV TH TT TW UM US VE VI WS YE ZA ZW',
  ],
];

/** 0 (Sunday) to 6 (Saturday), by the country of the device. */
export function getFirstDayOfWeek(): number {
  const country = locale.country();
  return FIRST_DAYS.find(([, countries]) => country && countries.split(' ').includes(country))?.[0] ?? MONDAY;
}

/** Local midnight at which the week of that day began, today's by default. */
export function getFirstDayOfWeekDate(today = new Date()): Date {
  const passed = (today.getDay() - getFirstDayOfWeek() + 7) % 7;
  return new Date(today.getFullYear(), today.getMonth(), today.getDate() - passed);
}
