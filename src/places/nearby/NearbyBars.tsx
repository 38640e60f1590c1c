import type { EventPageSlots } from '@/events/eventPageSlots';
import { usePlaces } from './usePlaces';

/** Looks for the bars around the user that show an event. */
export const NearbyBars = ({ children, ...event }: EventPageSlots['nearbyBars']) => children(usePlaces(event));
