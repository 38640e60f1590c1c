import { QueryClient, QueryClientProvider, useQuery } from '@tanstack/react-query';
import { act, render, screen, waitFor } from '@testing-library/react';
import dayjs from 'dayjs';
import { languageAtom } from '@/core/shared/language';
import { getActiveLanguage, i18n, useTranslate } from '@/core/shared/text';
import { store } from '@/core/store';
import { second, startPatience } from '@/core/times';
import { crashlytics } from '@/platform/crashlytics';
import { getCache, setCache } from '@/services/api/responseCache';
import { lateTables } from './tables';
import { useLocalesChange } from './useLocalesChange';

const answer = { keyFamily: 'events', key: 'events?page=1' };
const fetched: (string | undefined)[] = [];

function Screen() {
  // For the date, which is formatted while it is drawn.
  'use no memo';
  const t = useTranslate();
  const { data } = useQuery({
    queryKey: ['content'],
    queryFn: async () => {
      const language = getActiveLanguage();
      await new Promise((resolve) => setTimeout(resolve, 20));
      fetched.push(language);
      return language;
    },
  });
  return (
    <p data-testid="screen">
      {t('back')} {dayjs('2025-01-04').format('dddd')} {data}
    </p>
  );
}

function Gate() {
  return useLocalesChange().isChangeLoading ? <p>loading</p> : <Screen />;
}

const show = () =>
  render(
    <QueryClientProvider client={new QueryClient({ defaultOptions: { queries: { retry: false } } })}>
      <Gate />
    </QueryClientProvider>,
  );

const expectScreen = (text: string) => waitFor(() => expect(screen.getByTestId('screen').textContent).toBe(text));

beforeAll(() => {
  i18n.addResourceBundle('de', 'translation', { back: 'Zurück' });
  i18n.addResourceBundle('ja', 'translation', { back: '戻る' });
});

beforeEach(async () => {
  fetched.length = 0;
  setCache({ ...answer, liveTime: 60_000, data: { status: 200, statusText: 'OK', data: null } });
  dayjs.locale('en');
  store.set(languageAtom, 'en');
  await i18n.changeLanguage('en');
});

test('the first language is applied before the first screen and keeps the stored answers', async () => {
  store.set(languageAtom, 'de');
  show();
  expect(screen.getByText('loading')).toBeTruthy();
  await expectScreen('Zurück Samstag de');
  expect(getCache(answer)).not.toBeNull();
});

test('two quick changes end in the second language in texts, dates and content', async () => {
  show();
  await expectScreen('Back Saturday en');
  act(() => store.set(languageAtom, 'ja'));
  await act(() => new Promise((resolve) => setTimeout(resolve, 5)));
  expect(getCache(answer)).toBeNull();
  act(() => store.set(languageAtom, 'de'));
  await expectScreen('Zurück Samstag de');
  await act(() => new Promise((resolve) => setTimeout(resolve, 60)));
  await expectScreen('Zurück Samstag de');
  expect(fetched.at(-1)).toBe('de');
});

test('content that is still on its way in the language before is asked for anew', async () => {
  show();
  await screen.findByText('Back Saturday');
  act(() => store.set(languageAtom, 'de'));
  await expectScreen('Zurück Samstag de');
});

test('a first switch that fails is logged, and the app opens in the language in force', async () => {
  store.set(languageAtom, 'de');
  const change = jest.spyOn(i18n, 'changeLanguage').mockRejectedValueOnce(new Error('no texts'));
  show();
  await expectScreen('Back Saturday en');
  expect(crashlytics.entries().at(-1)?.text).toContain('no texts');
  change.mockRestore();
  act(() => store.set(languageAtom, 'ja'));
  await expectScreen('戻る 土曜日 ja');
  expect(getCache(answer)).toBeNull();
});

test('texts that can’t be had hold up no start, and are tried again', async () => {
  const fetchTable = jest.spyOn(lateTables, 'pl').mockRejectedValueOnce(new Error('offline'));
  jest.useFakeTimers();
  try {
    store.set(languageAtom, 'pl');
    show();
    const pass = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms));
    await pass(1);
    await pass(50);
    expect(screen.getByTestId('screen').textContent).toBe('Back Saturday en');
    await pass(10 * second);
    await pass(50);
    expect(screen.getByTestId('screen').textContent).toBe('Wstecz sobota pl');
  } finally {
    jest.useRealTimers();
    fetchTable.mockRestore();
  }
});

test('texts that are long in coming hold up no start, and are shown once they are there', async () => {
  const table = Promise.withResolvers<Awaited<ReturnType<typeof lateTables.it>>>();
  const fetchTable = jest.spyOn(lateTables, 'it').mockReturnValueOnce(table.promise);
  jest.useFakeTimers();
  try {
    store.set(languageAtom, 'it');
    show();
    await act(() => jest.advanceTimersByTimeAsync(startPatience - 1));
    expect(screen.getByText('loading')).toBeTruthy();
    await act(() => jest.advanceTimersByTimeAsync(1));
    await act(() => jest.advanceTimersByTimeAsync(50));
    expect(screen.getByTestId('screen').textContent).toBe('Back Saturday en');
  } finally {
    jest.useRealTimers();
  }
  fetchTable.mockRestore();
  table.resolve(await lateTables.it());
  await expectScreen('Indietro sabato it');
});
