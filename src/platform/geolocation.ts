import { positionStandIn } from './standIns/positionStandIn';
import type { Geolocation } from './types/geolocation';

export type * from './types/geolocation';

export const geolocation: Geolocation = positionStandIn;
