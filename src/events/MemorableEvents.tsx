import { useQuery } from '@tanstack/react-query';
import { useCallback, useEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View, type NativeScrollEvent, type NativeSyntheticEvent } from 'react-native';
import { SplitWithTitle } from '@/components/dividers';
import { ProcessingDots } from '@/components/processing';
import { useAdminApiMode } from '@/core/admin/flags';
import { HOME_SECTION_GAP, HOME_TITLE_GAP } from '@/core/shared/homeLayout';
import { useTranslate } from '@/core/shared/text';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';
import { useTheme } from '@/theme';
import { MEMORABLE_CARD_HEIGHT, MemorableCard } from './memorable/MemorableCard';
import { WatchRequestHost, type WatchRequest } from './memorable/WatchRequestHost';

const LIMIT = 24;
const STEP = 5;
const STEP_PAUSE = 400;
const END_DISTANCE = 140;

const keyOf = ({ uuid, id }: FightEvent): string => uuid || String(id);

/** The cards: a few at first, more towards the end of the row. */
function MemorableRow({ events }: { events: FightEvent[] }) {
  const [count, setCount] = useState(STEP);
  const [request, setRequest] = useState<WatchRequest | null>(null);
  const pause = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(pause.current), []);

  const onScroll = ({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) => {
    const { contentOffset, contentSize, layoutMeasurement } = nativeEvent;
    const isNearEnd = contentOffset.x + layoutMeasurement.width >= contentSize.width - END_DISTANCE;
    if (!isNearEnd || pause.current !== undefined || count >= events.length) return;
    setCount(count + STEP);
    pause.current = setTimeout(() => {
      pause.current = undefined;
    }, STEP_PAUSE);
  };

  const onWatch = useCallback(
    (fight: FightEvent, kind: WatchRequest['kind']) => setRequest((pending) => pending ?? { fight, kind }),
    [],
  );

  return (
    <>
      <ScrollView
        horizontal
        nestedScrollEnabled
        showsHorizontalScrollIndicator={false}
        scrollEventThrottle={16}
        onScroll={onScroll}
        contentContainerStyle={styles.row}
      >
        {events.slice(0, count).map((fight) => (
          <MemorableCard key={keyOf(fight)} fight={fight} onWatch={onWatch} />
        ))}
      </ScrollView>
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
    <View style={[styles.row, styles.waitingRow]}>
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
  const { data: events = [], isLoading } = useQuery({
    queryKey: load,
    queryFn: () => api.eventsMemorable({ stage, vultr, local, limit: LIMIT }),
    // Every opening of Home has its own choice.
    gcTime: 0,
    networkMode: 'always',
    refetchOnWindowFocus: false,
  });
  if (!isLoading && !events.length) return null;
  return (
    <View style={styles.section}>
      <SplitWithTitle variant="plain" title={t('home.memorable')} style={styles.title} />
      {isLoading ? <LoadingCard /> : <MemorableRow key={load.join()} events={events} />}
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: HOME_TITLE_GAP, marginBottom: HOME_SECTION_GAP },
  title: { marginHorizontal: 16 },
  row: { flexDirection: 'row', gap: 12, paddingHorizontal: 16 },
  // As high as the cards, so that what stands below stays where it is.
  waitingRow: { height: MEMORABLE_CARD_HEIGHT },
  loading: { alignItems: 'center', height: 168, justifyContent: 'center', width: 88 },
});
