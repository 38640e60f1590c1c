/*
 * Picks a marker's colour by the type of place; `showing` counts only for types other than gym and
 * store.
 */
import type { PlaceType } from '@/services/records';

export const BAR_SHOWING = '#0E4FBE';
export const BAR_IDLE = '#8B93A1';
export const GYM = '#C2410C';
export const STORE = '#0F766E';

export function placeMarkerColor(type: PlaceType, showing: boolean): string {
  if (type === 'boxing_gym') return GYM;
  if (type === 'boxing_store') return STORE;
  return showing ? BAR_SHOWING : BAR_IDLE;
}
