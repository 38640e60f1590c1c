/*
 * Keeps what is chosen on the events tab: upcoming or past events, the dates and the networks.
 * Each choice has its own atom made by personalAtom, so one can change without touching the
 * others.
 */
import { personalAtom } from '@/core/shared/person';

export type FightsType = 'upcoming' | 'past';

export type FilterDateId =
  | ''
  | 'all_time'
  | 'live'
  | 'today'
  | 'tomorrow'
  | 'this_week'
  | 'this_month'
  | 'next_month'
  | 'this_year'
  | 'next_year'
  | 'later'
  | 'yesterday'
  | 'last_week'
  | 'last_month'
  | 'last_year';

export interface FilterDate {
  id: FilterDateId;
  checked: boolean;
}

export interface FilterNetwork {
  id: number;
  alias: string;
  title: string;
  checked: boolean;
}

/**
 * The declared types make the atoms hold FilterDate[] and FilterNetwork[]; a bare [] would not
 * tell what belongs in them.
 */
const noDates: FilterDate[] = [];
const noNetworks: FilterNetwork[] = [];

/** The events tab's choices; an empty list filters nothing. */
export const fightsTypeState = personalAtom('upcoming' as FightsType);
export const fightsDatesFilterState = personalAtom(noDates);
export const fightsNetworksFilterState = personalAtom(noNetworks);
