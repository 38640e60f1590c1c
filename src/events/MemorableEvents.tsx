import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { GrowingRail } from '@/components/GrowingRail';
import { ProcessingDots } from '@/components/processing';
import { Section, useSectionInset } from '@/components/Section';
import { useAdminApiMode } from '@/core/admin/flags';
import { useLatest, useQueryItem } from '@/core/hooks';
import { isFirstTry } from '@/core/hooks/patiently';
import { useTranslate } from '@/core/shared/text';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';
import { testBox, useTheme } from '@/theme';
import { MEMORABLE_CARD_HEIGHT, MemorableCard } from './memorable/MemorableCard';
import { WatchRequestHost, type WatchRequest } from './memorable/WatchRequestHost';

const LIMIT = 24;

const keyOf = ({ uuid, id }: FightEvent): string => uuid || String(id);

/** The cards, and the recording that is asked for. */
function MemorableRow({ events }: { events: FightEvent[] }) {
  const [request, setRequest] = useState<WatchRequest | null>(null);
  const onWatch = useCallback(
    (fight: FightEvent, kind: WatchRequest['kind']) => setRequest((pending) => pending ?? { fight, kind }),
    [],
  );

  return (
    <>
      <GrowingRail items={events}>
        {(fight) => <MemorableCard key={keyOf(fight)} fight={fight} onWatch={onWatch} />}
      </GrowingRail>
      {request && (
        <WatchRequestHost
          key={`${keyOf(request.fight)}_${request.kind}`}
          request={request}
          onDone={() => setRequest(null)}
        />
      )}
    </>
  );
}

function LoadingCard() {
  const { background2, radius } = useTheme().theme;
  return (
    <View style={[styles.waitingRow, { paddingHorizontal: useSectionInset() }]}>
      <View style={[styles.loading, { backgroundColor: background2, borderRadius: radius.lg }]}>
        <ProcessingDots />
      </View>
    </View>
  );
}

/** Home's rail of past events worth seeing again; a new `refreshKey` loads it anew. */
export function MemorableEvents({ refreshKey = 0 }: { refreshKey?: number }) {
  const t = useTranslate();
  const { stage, vultr, local } = useAdminApiMode();
  const load = ['events-memorable', stage, vultr, local, refreshKey];
  const { data: events = [], query } = useQueryItem<FightEvent[]>(load, {
    getFetch: ({ signal }) =>
      api
        .eventsMemorable({ stage, vultr, local, limit: LIMIT, abortController: { signal } })
        .catch((error: unknown) => {
          if (latest.events.length > 0) return latest.events;
          throw error;
        }),
    placeholderData: (known, query) =>
      String(query?.queryKey.slice(1, 4)) === String([stage, vultr, local]) ? known : undefined,
    // Every opening of Home has its own choice.
    gcTime: 0,
  });
  const latest: { events: FightEvent[] } = useLatest({ events });
  const isLoading = isFirstTry(query);
  if (!isLoading && !events.length) return null;
  return (
    <Section {...testBox('home_memorable')} title={t('home.memorable')}>
      {isLoading ? <LoadingCard /> : <MemorableRow key={load.join()} events={events} />}
    </Section>
  );
}

const styles = StyleSheet.create({
  // As high as the cards, so that what stands below stays where it is.
  waitingRow: { flexDirection: 'row', height: MEMORABLE_CARD_HEIGHT },
  loading: { alignItems: 'center', height: 168, justifyContent: 'center', width: 88 },
});
