import type { EventPagePlaces } from '@/events/eventPagePlaces';
import { usePlaces } from './usePlaces';

/** Looks for the bars around the user that show an event. */
export const NearbyBars = ({ children, ...event }: EventPagePlaces['nearbyBars']) => children(usePlaces(event));
