/** One thing on the browser's map. */
export type MapShape = {
  /** Named as in the styles of Google's maps: "road.local", "poi.park", "administrative.locality"… */
  kind: string;
  form: 'area' | 'line' | 'point';
  /** The zoom from which on it shows. */
  rank: number;
  name?: string;
  points: (readonly [longitude: number, latitude: number])[];
};

export type MapTown = { id: string; name: string; latitude: number; longitude: number };
