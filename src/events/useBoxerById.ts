import { useAdminApiMode } from '@/core/admin/flags';
import { useQueryItem } from '@/core/hooks';
import { api } from '@/services/api';
import type { BoxerAttributes, BoxersData } from '@/services/records';

/** A boxer with the id that was asked for. */
export type BoxerSummary = BoxerAttributes & { _requestedUuid: string };

const NONE: BoxerSummary[] = [];

/** The service answers in its own order and leaves out whom it doesn't know. */
export function summaryAttributes(ids: readonly string[], records: readonly BoxersData[]): BoxerSummary[] {
  const byId = new Map(records.map(({ attributes }) => [String(attributes.id), attributes]));
  const byUuid = new Map(records.map(({ attributes }) => [attributes.uuid?.toLowerCase(), attributes]));
  return ids.flatMap((id) => {
    const boxer = (id && byUuid.get(id.toLowerCase())) || byId.get(id);
    return boxer ? [{ ...boxer, _requestedUuid: id }] : [];
  });
}

/** Boxers by numeric id or uuid, in the order asked for. */
export function useBoxerById(ids: readonly string[], enabled: boolean) {
  const { stage, vultr, local } = useAdminApiMode();
  const { query, data, onRefresh } = useQueryItem(['boxer-summaries', ids.join('\n'), stage, vultr, local], {
    enabled: enabled && ids.length > 0,
    getFetch: async ({ signal, refreshing }) =>
      summaryAttributes(
        ids,
        await api.boxerSummaries(ids, { stage, vultr, local, abortController: { signal }, refreshing }),
      ),
  });
  const { isLoading, isFetching, isError, error } = query;
  return { boxers: data ?? NONE, isLoading, isFetching, isError, error, onRefresh };
}
