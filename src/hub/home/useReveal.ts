import { useCallback, useState } from 'react';
import { isFirstTry } from '@/core/hooks/patiently';
import { useHomeProducts } from '@/shop/useHomeProducts';
import { countLeading, useIsOverdue, useSettled } from './reveal';
import type { useHomeQueries } from './useHomeQueries';

/** How many steps Home has come to, from the top: nothing appears above what is being read. */
export function useReveal(home: ReturnType<typeof useHomeQueries>) {
  const { apiModeKey: key, polls, soonEvents } = home;
  const products = useHomeProducts().query;
  /** The back-end whose chat is there, and the one whose votes are. */
  const [chatKey, setChatKey] = useState<string>();
  const [votesKey, setVotesKey] = useState<string>();
  const isPatient = !useIsOverdue(key);

  // The videos stand above the events, and come before them or together with them. What may well be empty holds nothing
  // back while it is tried again.
  const isWaitingForEvents = home.upcoming.isPending || home.featuredEvents.isLoading || isFirstTry(home.settings);
  const isWaitingForVotes = polls.isPending || (Boolean(polls.data?.length) && votesKey !== key);
  const events = useSettled(isPatient && isWaitingForEvents, key);
  const isWaitingForBoxers = !events || (soonEvents.length > 0 && isFirstTry(home.soonBoxers));
  const level = countLeading([
    events,
    useSettled(isPatient && chatKey !== key, key),
    useSettled(isPatient && isWaitingForVotes, key),
    useSettled(isPatient && home.featuredNews.isLoading, key),
    useSettled(isPatient && home.news.isPending, key),
    useSettled(isPatient && isWaitingForBoxers, key),
    useSettled(isPatient && (isFirstTry(home.places) || products.isPending), key),
  ]);

  return {
    level,
    isWaitingForVotes,
    isWaitingForProducts: products.isPending,
    onChatLoadingChange: useCallback((isLoading: boolean) => setChatKey(isLoading ? undefined : key), [key]),
    onPollsSettled: useCallback(() => setVotesKey(key), [key]),
  };
}
