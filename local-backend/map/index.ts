/*
 * Serves the map's shapes: the world together with the list of towns at one address, and the
 * streets of a town at another. Shapes are drawn at the first request and kept in memory for as
 * long as the facility lives.
 */
import type { MapShape, MapTown } from '../../src/platform/browserMap/mapShape';
import { TOWNS } from '../content/places.ts';
import { HttpError, matchPath, type Facility } from '../http.ts';
import { drawCountries } from './countries.ts';
import { drawTown } from './town.ts';

/**
 * A run of other characters becomes one hyphen, so "St. Odell" would give "st-odell".
 */
const towns = TOWNS.map(({ city, lat, lng }): MapTown => ({
  id: city.toLowerCase().replaceAll(/[^a-z]+/g, '-'),
  name: city,
  latitude: lat,
  longitude: lng,
}));

/** What the browser's map draws: the world, and made-up streets wherever there are places. */
export function createMapFacility(): Facility {
  const drawn = new Map<string, MapShape[]>();
  const keep = (id: string, draw: () => MapShape[]) => {
    if (!drawn.has(id)) drawn.set(id, draw());
    return drawn.get(id)!;
  };

  return {
    handle({ path, method }) {
      if (method !== 'GET') return undefined;
      if (path === '/services/map') return { body: { towns, shapes: keep('', drawCountries) } };
      const id = matchPath('/services/map/:id', path)?.id;
      if (!id) return undefined;
      // Unknown ids fail before `keep` is reached, so requests cannot fill the memory with made-up
      // towns.
      const town = towns.find((one) => one.id === id);
      if (!town) throw new HttpError(404, 'NOT_FOUND');
      return { body: { shapes: keep(id, () => drawTown(town)) } };
    },
  };
}
