/*
 * Keeps the networks for all readers, as a list and by id, and loads them through useContentList.
 * Answers pass through the kept list's replace, so a failed, empty or merely shorter one leaves
 * the known networks in place.
 */
import { useAtomValue, useSetAtom } from 'jotai';
import { networks } from '../content/catalog';
import type { Network } from '../records';
import { createKeptList } from './keptList';
import { useContentList } from './useContentList';

/**
 * Another back-end's networks replace these only if one of them differs or has a new id.
 */
const kept = createKeptList<Network>(({ id }) => id);

export const networksState = kept.listState;

export const useSetNetwork = () => ({ onSetNetworks: useSetAtom(kept.replace) });

export const useGetNetworks = (enabled = true) =>
  useContentList('networks', networks, useSetNetwork().onSetNetworks, enabled);

/** The networks by id; empty until they have loaded. */
export const useNetworkMapValue = (): Record<number, Network> => useAtomValue(kept.mapState);
