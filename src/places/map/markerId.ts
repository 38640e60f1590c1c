import type { BarsData } from '@/services/records';

/** By this the map tells which place was pressed; some have no uuid. */
export const markerId = ({ uuid, id }: BarsData['attributes']): string => uuid || String(id);
