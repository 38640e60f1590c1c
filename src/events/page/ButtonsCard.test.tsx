/*
 * Renders the card of buttons for events in different phases and checks which buttons appear, in
 * which order, and which one stands out. The links come from a stubbed document put into a shared
 * query client before each test, while the controls come from the real useControls hook.
 */
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { act, render, screen } from '@testing-library/react';
import { useContext } from 'react';
import { askAhead } from '@/core/hooks';
import * as documents from '@/platform/documents';
import type { FightEvent } from '@/services/records';
import { sampleEvent } from '@/testing/sampleEvent';
import { ThemesContext } from '@/theme/context';
import { themes } from '@/theme/themes';
import { ButtonsCard } from './ButtonsCard';
import { useControls } from '../useControls';
import { linksQuery } from './useLinks';

jest.mock('@/core/shared/navigation', () => ({ useAppNavigation: () => ({ navigate: jest.fn() }) }));

// The width has to be set and announced before the first render: on a narrow screen the card drops
// the "also streams on" line that the first case expects.
Object.defineProperty(document.documentElement, 'clientWidth', { value: 390 });
window.dispatchEvent(new Event('resize'));

const LINKS = [{ title: 'Radio', url: 'https://radio.example.com' }];
const full: Partial<FightEvent> = {
  title: 'Smith vs Jones',
  type: 'full',
  networks: [
    { id: 1, alias: 'kestrel', name: 'Kestrel' },
    { id: 2, alias: 'tallmast', name: 'Tallmast' },
  ],
  main_network_alias: 'tallmast',
  watch_online_link: 'https://watch.example.com',
  tickets_url: 'https://tickets.example.com',
  ticket_price: ' $49 ',
  event_results: 'Smith beats Jones',
};

/**
 * One client serves all the tests; Page hands it to the card, so links loaded in beforeEach are
 * found there.
 */
const queries = new QueryClient();

beforeEach(async () => {
  const answer = { data: () => ({ links: LINKS }) } as unknown as documents.DocumentSnapshot;
  jest.spyOn(documents, 'getDoc').mockResolvedValue(answer);
  // The links are stored under the uuid of sample event 1, so the tests must build their events
  // with that same first argument.
  await askAhead(queries, linksQuery(sampleEvent(1, 0).uuid));
});

function Page({ fight }: { fight: FightEvent }) {
  return (
    <QueryClientProvider client={queries}>
      <ButtonsCard fight={fight} params={fight} controls={useControls(fight)} findPlaces />
    </QueryClientProvider>
  );
}

// The patterns are compared as a whole list, so a missing, extra or reordered button fails the
// case. A button's title and subtitle run together in textContent, hence "Tickets$49" from the
// price " $49 ".
it.each<[string, number, Partial<FightEvent>, RegExp[]]>([
  ['coming', 5, {}, [/^Watch on Tallmastalso streams on Kestrel$/, /^Set Reminder\w+ \d/, /^Tickets\$49$/, /^Radio$/]],
  [
    'coming, with a text of its own',
    5,
    { how_to_watch_text: 'In cinemas' },
    [/^In cinemas$/, /^Set/, /^Tickets/, /^Radio$/],
  ],
  [
    'coming, with links that lead nowhere',
    5,
    { watch_online_link: 'soon', tickets_url: 'data:,x' },
    [/^Set Reminder/, /^Radio$/],
  ],
  ['live', -2, {}, [/^Watch/, /^Set Reminder$/, /^Live Results$/, /^My Scorecard$/, /^Radio$/]],
  ['over', -50, {}, [/^See Results$/, /^My Scorecard$/, /^Radio$/]],
  ['over, of one boxer', -50, { title: 'Open Night' }, [/^See Results$/, /^Radio$/]],
  ['over, with nothing left to do', -50, { title: 'Open Night', event_results: null }, []],
])('offers what can be done with an event: %s', async (_name, startsIn, fields, buttons) => {
  render(<Page fight={sampleEvent(1, startsIn, { ...full, ...fields })} />);
  // Lets pending promises and the updates they cause settle before the buttons are read.
  await act(async () => {});
  const texts = screen.queryAllByRole('button').map((button) => button.textContent);
  expect(texts).toEqual(buttons.map((button) => expect.stringMatching(button)));
});

function Themed({ id, fight }: { id: keyof typeof themes; fight: FightEvent }) {
  return (
    <ThemesContext.Provider value={{ ...useContext(ThemesContext), theme: themes[id] }}>
      <Page fight={fight} />
    </ThemesContext.Provider>
  );
}

// The rows walk down the order of precedence: watching beats the reminder, the reminder leads once
// the watch link is gone, and live results beat a reminder that is still on show.
it.each<[string, number, Partial<FightEvent>]>([
  ['Watch on Tallmast', 5, {}],
  ['Set Reminder', 5, { watch_online_link: null }],
  ['Live Results', -2, { watch_online_link: null }],
  ['See Results', -50, {}],
])('%s is the one button that stands out, in every theme', async (title, startsIn, fields) => {
  const fight = sampleEvent(1, startsIn, { ...full, ...fields });
  for (const id of ['light', 'dark', 'gold'] as const) {
    const { unmount } = render(<Themed id={id} fight={fight} />);
    await act(async () => {});
    const colours = screen
      .getAllByRole('button')
      .map((button) => [getComputedStyle(button.firstElementChild!).backgroundColor, button.textContent] as const);
    // A button leads when no other button shares its background. Colours A, B, B, B give just the
    // first one; two highlighted buttons of one colour would cancel out and leave the list empty,
    // which fails too.
    const leading = colours.filter(([colour]) => colours.filter(([other]) => other === colour).length === 1);
    expect(leading).toEqual([[expect.any(String), expect.stringContaining(title)]]);
    // Without this the next theme's query would also find the buttons of this one.
    unmount();
  }
});
