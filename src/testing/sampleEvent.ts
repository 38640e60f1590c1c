/*
 * Builds an event whose Day.js objects, millisecond values and ISO texts all come from one start.
 * The given fields are spread last and nothing is worked out again, so a test that replaces start
 * must give start_at too.
 */
import dayjs from 'dayjs';
import type { FightEvent } from '@/services/records';

/** An event as lists know it, `startsIn` hours from now and six hours long. */
export function sampleEvent(id: number, startsIn: number, fields: Partial<FightEvent> = {}): FightEvent {
  // Counts from the full hour: at 14:37, 2 gives 16:00, and -3 gives 11:00, an event still under
  // way.
  const start = dayjs().startOf('hour').add(startsIn, 'hour');
  const finish = start.add(6, 'hour');
  const time = start.toISOString();
  return {
    id,
    uuid: `sample-${id}`,
    title: 'Ravenridge vs. Haverworthy',
    type: 'min',
    location: 'The Foundry, Manchester, United Kingdom',
    postponed: 0,
    start,
    start_at: start.valueOf(),
    finish,
    finish_at: finish.valueOf(),
    created_at: time,
    updated_at: time,
    deleted_at: null,
    image_data: null,
    main_network_id: 1,
    networks: { id: 1, total_count: 1 },
    ...fields,
  };
}
