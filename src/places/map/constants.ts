import type { Region } from '@/platform/SystemMap';

/** Where a map opens that knows no place. */
export const INITIAL_REGION: Region = { latitude: 7, longitude: -98.5, latitudeDelta: 100, longitudeDelta: 69 };

/** A place this far away still counts as near. */
export const BAR_LOCAL_MILES = 50;

/** Goes to a zoom, or keeps the present one within bounds. */
export type ZoomSpec = { duration: number; zoom?: number; min?: number; max?: number };

export const LOCATION_USER = { zoom: 11, duration: 350 } satisfies ZoomSpec;
export const LOCATION_USER_WITHOUT_BARS = { zoom: 4, duration: 350 } satisfies ZoomSpec;
export const ZOOM_MARKER_PRESS = { min: 12, max: 13, duration: 150 } satisfies ZoomSpec;
export const ZOOM_MARKER_SLIDE = { min: 10, max: 15, duration: 100 } satisfies ZoomSpec;
