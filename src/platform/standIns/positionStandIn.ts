import { createListeners, type Subscription } from '../inner/listeners';
import { isLocationServicesOn } from '../locationServices';
import type { Geolocation, Position } from '../types/geolocation';
import { getPermission } from './permissionsStandIn';

/** The middle of the town with most of the made-up places. */
let position: Position | 'searching' | 'unavailable' = { latitude: 30.2672, longitude: -97.7431 };
const changes = createListeners<void>();

/** Plays where the device is, that it has no position yet, or that it finds none. */
export function setPosition(next: typeof position): void {
  position = next;
  changes.emit();
}

function find(): typeof position {
  return getPermission('location') === 'granted' && isLocationServicesOn() ? position : 'unavailable';
}

/** Tells the position now, as soon as there is one, and again after each interval. */
export function watchPosition(interval: number, listener: (position: Position) => void): Subscription {
  const look = () => {
    const found = find();
    if (typeof found === 'object') listener(found);
  };
  const timer = setInterval(look, interval);
  const subscription = changes.add(look);
  look();
  return {
    remove() {
      clearInterval(timer);
      subscription.remove();
    },
  };
}

export const positionStandIn: Geolocation = {
  getCurrentPosition: ({ timeout }) =>
    new Promise((resolve, reject) => {
      const end = (settle: () => void) => {
        clearTimeout(timer);
        subscription.remove();
        settle();
      };
      const look = () => {
        const found = find();
        if (typeof found === 'object') end(() => resolve(found));
        else if (found === 'unavailable') end(() => reject(new Error('No position')));
      };
      const timer = setTimeout(() => end(() => reject(new Error('No position in time'))), timeout);
      const subscription = changes.add(look);
      look();
    }),
};
