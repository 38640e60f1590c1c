/*
 * Times the way from the text of an answer with 1000 events to the app's own records: parsing,
 * checking against the schema and mapping. The import on this line is there for its effect alone
 * and runs first; the app's modules are loaded only inside the function.
 */
import './appModules.ts';
import type { MobileEventListItem } from '../../src/services/content/payloads.ts';

const EVENTS = 1000;
/**
 * An odd number has a true middle: after sorting, index 21 >> 1 = 10 has ten rounds on either
 * side.
 */
const ROUNDS = 21;

const items = Array.from({ length: EVENTS }, (_, index): MobileEventListItem => ({
  id: index,
  uuid: `00000000-0000-4000-a000-${String(index).padStart(12, '0')}`,
  title: `Smith vs. Jones ${index}`,
  location: 'Main Hall, Springfield',
  postponed: 0,
  main_network_id: index % 9,
  networks: { id: index % 9, total_count: 2 },
  start_at: new Date(Date.UTC(2026, 0, 1, index)).toISOString(),
  finish_at: new Date(Date.UTC(2026, 0, 1, index + 5)).toISOString(),
  image_thumb: `https://pictures.example/thumb_${index}.jpg`,
  image_width: 800,
  image_height: 450,
  full_fight_url: index % 3 ? null : 'https://www.youtube.com/watch?v=abc',
}));

/** From an answer's text to the records that the events tab shows. */
export default async function mapping() {
  const { mobileEventsToFightEventsApi } = await import('../../src/services/content/eventMapper.ts');
  const { mobileEventListItem } = await import('../../src/services/content/payloads.ts');
  const { list, read } = await import('../../src/services/schemas.ts');
  const text = JSON.stringify({ data: items });
  const times = Array.from({ length: ROUNDS }, () => {
    const start = performance.now();
    // Parsing happens in every round, so each one works on fresh objects.
    mobileEventsToFightEventsApi({ data: read(list(mobileEventListItem), JSON.parse(text).data) ?? [] });
    return performance.now() - start;
  });
  // The first round counts like any other, but is told apart: it is what a cold start pays.
  const median = [...times].sort((a, b) => a - b)[ROUNDS >> 1] ?? 0;
  // The sorting above works on a copy, so the first entry here is still the first round.
  return [
    { name: `Mapping ${EVENTS} events, first time`, value: times[0] ?? 0, unit: 'ms', aim: 50 },
    { name: `Mapping ${EVENTS} events, median`, value: median, unit: 'ms', aim: 50 },
  ];
}
