/*
 * Keeps the places in one atom that is shared by all readers, as a list and by id. Loading goes
 * through useContentList, which hands each answer to the setter. An answer replaces the list as it
 * is, even when it is empty.
 */
import { atom, useAtomValue, useSetAtom } from 'jotai';
import { bars } from '../content/places';
import type { BarsData } from '../records';
import { useContentList } from './useContentList';

const none: BarsData[] = [];
const barsState = atom(none);
/**
 * Derived from the list, so the two can't disagree. Should an id occur twice, the later place
 * wins.
 */
const barsMapState = atom((get): Record<number, BarsData> =>
  Object.fromEntries(get(barsState).map((place) => [place.attributes.id, place])),
);

export const useSetBars = (): { onSetBars: (list: BarsData[]) => void } => ({ onSetBars: useSetAtom(barsState) });

export const useGetBars = (enabled = true) => useContentList('bars', bars, useSetBars().onSetBars, enabled);

export const useBarsValue = (): BarsData[] => useAtomValue(barsState);

/** The places by id. */
export const useBarsMapValue = (): Record<number, BarsData> => useAtomValue(barsMapState);
