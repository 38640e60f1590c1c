import { createContext, useContext } from 'react';
import { makeMutable, type DerivedValue, type SharedValue } from 'react-native-reanimated';
import { EventEmitterEmpty, type EventEmitter } from '@/core/hooks/createEventEmitter';
import type { HeaderListParams } from './layout';

/** The list that moves the header now, and how far the header can move. */
export type HeaderDriver = { type: string; hideHeight: number };

type HeaderListContextValue = {
  id: string;
  listStateParams: HeaderListParams;
  /** Scroll offset of the list that moves the header. */
  contentOffsetY: SharedValue<number>;
  /** Scroll offset of one list, kept for as long as the header is. */
  getContentOffsetY: (type: string) => SharedValue<number>;
  driver: SharedValue<HeaderDriver>;
  /** How far search area and titles are slid up: 0 when shown, minus `hideHeight` when hidden. */
  headerOffset: SharedValue<number>;
  headerOffsetWithTop: DerivedValue<number>;
  /** 1 in the whole header, 0 while it shows its search bar only. */
  headerAnim: SharedValue<number>;
  searchAnim: SharedValue<number>;
  titlesAnim: SharedValue<number>;
  bannerAnim: SharedValue<number>;
  headerDoubleTap: EventEmitter;
  titlesPress: EventEmitter;
};

const unmoved = makeMutable(0);

export const HeaderListContext = createContext<HeaderListContextValue>({
  id: 'fights',
  listStateParams: { key: 'fights' },
  contentOffsetY: makeMutable(0),
  getContentOffsetY: () => unmoved,
  driver: makeMutable({ type: '', hideHeight: 0 }),
  headerOffset: makeMutable(0),
  headerOffsetWithTop: makeMutable(0),
  headerAnim: makeMutable(0),
  searchAnim: makeMutable(0),
  titlesAnim: makeMutable(0),
  bannerAnim: makeMutable(0),
  headerDoubleTap: EventEmitterEmpty,
  titlesPress: EventEmitterEmpty,
});

export const useHeaderListAnimationContext = (): HeaderListContextValue => useContext(HeaderListContext);
