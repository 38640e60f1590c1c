/*
 * Keeps the divisions for all readers and loads them through useContentList, whose answers pass
 * through the kept list's replace, so a shorter or empty one changes nothing.
 */
import { useAtomValue, useSetAtom } from 'jotai';
import { divisions } from '../content/catalog';
import type { Division } from '../records';
import { createKeptList } from './keptList';
import { useContentList } from './useContentList';

/**
 * Aliases have to be unique: two different entries with the same one would make every answer that
 * holds both look new.
 */
const kept = createKeptList<Division>(({ alias }) => alias);

export const divisionsState = kept.listState;

export const useSetDivision = () => ({ onSetDivisions: useSetAtom(kept.replace) });

export const useGetDivisions = (enabled = true) =>
  useContentList('divisions', divisions, useSetDivision().onSetDivisions, enabled);

export const useDivisionValue = (): Division[] => useAtomValue(divisionsState);
