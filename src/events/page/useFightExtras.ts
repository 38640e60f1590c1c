/*
 * Asks for an event's links, and for its chat count where that applies, before the page is shown,
 * and waits at most half a second for them. The questions are built by the same kind of query
 * function that the links hook uses, so both go by one key.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useAtomValue } from 'jotai';
import { useCallback } from 'react';
import { chatCountQuery } from '@/chat/useChatCount';
import { useAdminKeySelector } from '@/core/admin/flags';
import { askAhead } from '@/core/hooks';
import { userIsSignInSelect } from '@/core/shared/authState';
import { second } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { IsEventNow } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { linksQuery } from './useLinks';

const PATIENCE = second / 2;

/** Waits a moment for the buttons that other stores tell of, so that nothing below moves when they come. */
export function useFightExtras() {
  const queries = useQueryClient();
  const isSignedIn = useAtomValue(userIsSignInSelect);
  const isChat = useAdminKeySelector('isChat');
  return useCallback(
    async ({ uuid, start_at, finish_at }: FightEvent): Promise<void> => {
      const extras: Promise<unknown>[] = [askAhead(queries, linksQuery(uuid))];
      // The chat count is asked for only once the event has finished and isChat is on.
      if (isChat && IsEventNow(start_at, finish_at).isPastFinishEvent) {
        extras.push(askAhead(queries, chatCountQuery({ collection: 'chat', idCollection: uuid }, isSignedIn)));
      }
      // allSettled doesn't reject, so a failed question can't make the caller's own loading fail.
      await withTimeout(Promise.allSettled(extras), PATIENCE);
    },
    [queries, isSignedIn, isChat],
  );
}
