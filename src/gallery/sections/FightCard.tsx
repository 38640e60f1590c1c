/*
 * Shows a boxing evening's undercard, either from made-up text or from the first suitable event
 * that the API returns. The choice starts from the address's query string and then follows the row
 * of choices. Made-up evenings are used at once, while the other choices go through a query that
 * looks for an event with a card. Both sources end in the same shape, whose text is parsed just
 * before it is drawn.
 */
import { useQuery } from '@tanstack/react-query';
import { useRef, useState, type ComponentRef } from 'react';
import { ScrollView, View } from 'react-native';
import { BoxerRecordBadge } from '@/boxers/info/BoxerRecordBadge';
import { Card } from '@/components/Card';
import { ProcessingDots } from '@/components/processing';
import { times } from '@/core/times';
import { BoxersUndercard, parseUndercardInfo, type BoxersUndercardProps } from '@/events/fightCard';
import { api } from '@/services/api';
import type { FightEvent } from '@/services/records';
import { SmallText } from '@/theme/texts/texts';
import { ChoiceRow } from '../ChoiceRow';

/**
 * The undercard's own props without the two that are supplied at render time: data is parsed from
 * text, and scrollRef belongs to the screen.
 */
type Evening = Omit<BoxersUndercardProps, 'data' | 'scrollRef'> & { text: string };

/**
 * Milliseconds for 20:00 local time on the day the module loads; it does not move on if the page
 * stays open past midnight.
 */
const tonight = new Date().setHours(20, 0, 0, 0);

/** What cards rarely hold, all of it at once. */
const oddCard = [
  '**Main Event**Maximiliano Featherstonehaugh-Cholmondeley vs. Bo | 12 | light middleweight | after the undercard',
  'Konstantinos Papadimitrakopoulos vs. Wladimir Oleksandrovych Hryhorenko | 10 Rounds | Heavyweight | 9:30 PM CT | | LIVE',
  'Li vs. TBA | 1 | Catchweight 154 lbs',
  '**Undercard@@7 PM**A. Tagoe vs. Emanuel Navarrete Martínez | TBA | Super Featherweight | 7 PM | Emanuel Navarrete Martínez W TKO 11/12 after a cut over the left eye stopped the bout; referee Thomas Taylor',
  'Rico vs. Sam Lee Jr',
  '**Preliminary Card@@before the doors open**Nobody Known vs. Somebody Else | 4 | Flyweight | 5:30 PM | Draw (MD)',
].join(';');

/**
 * The keys become choices too, and a key found here keeps the query from running.
 */
const madeUp: Record<string, Evening> = {
  odd: { text: oddCard, startAt: tonight, showBoutLive: true },
  single: { text: '**Main Card**Al Smith vs. Ben Jones | 12 | Welterweight | 9 PM', startAt: tonight },
};

const choices = ['live', 'next', 'past', ...Object.keys(madeUp)];

/**
 * The two flags can't both be true. For an event from 20:00 to 23:00, showBoutLive holds from
 * 20:00 until just before 23:00, and isPastFinishEvent from 23:00 on.
 */
const eveningOf = (fight: FightEvent): Evening => ({
  text: fight.undercard_information ?? '',
  cardBoxers: fight.cardBoxers,
  startAt: fight.start_at,
  showBoutLive: fight.start_at <= Date.now() && Date.now() < fight.finish_at,
  isPastFinishEvent: fight.finish_at <= Date.now(),
});

/** The first event of that kind that has a card. */
async function loadEvening(kind: string): Promise<Evening> {
  // Every kind but 'past' asks for upcoming events, and at most 20 are looked at.
  const { data } = await api.events({ type: kind === 'past' ? 'past' : 'upcoming', limit: 20, offset: 0 }, {});
  // Filters for 'next' alone, which needs a start more than times.day from now; other kinds accept
  // every event listed.
  const isWanted = ({ start_at }: FightEvent) => kind !== 'next' || start_at > Date.now() + times.day;
  // Details are fetched one by one, in list order, so the search stops at the first event with a
  // card.
  for (const { id } of data.data.filter(isWanted)) {
    const fight = await api.eventsId(id, {});
    if (fight.undercard_information) return eveningOf(fight);
  }
  // Reached when no wanted event has a card, or none was listed; the query hands the message to
  // the screen.
  throw new Error('No fight card');
}

export default function FightCard() {
  const scrollRef = useRef<ComponentRef<typeof ScrollView>>(null);
  // A name that is not among the choices still works: it is loaded like 'live'.
  const [choice, setChoice] = useState(new URLSearchParams(location.search).get('card') ?? 'live');
  const { data: loaded, error } = useQuery({
    queryKey: ['gallery', 'evening', choice],
    queryFn: () => loadEvening(choice),
    enabled: !madeUp[choice],
    retry: false,
  });
  // Undefined while loading or after a failure. The choice is also the undercard's key, so a
  // switch mounts it afresh and no state carries over from the evening before.
  const evening = madeUp[choice] ?? loaded;
  return (
    <ScrollView ref={scrollRef}>
      <ChoiceRow id="gallery_evening" choices={choices} chosen={choice} onChoose={setChoice} />
      {evening ? (
        <BoxersUndercard key={choice} {...evening} data={parseUndercardInfo(evening.text)} scrollRef={scrollRef} />
      ) : (
        <Card>{error ? <SmallText>{error.message}</SmallText> : <ProcessingDots />}</Card>
      )}
      <Card cardBottom>
        <View style={{ flexDirection: 'row', gap: 12 }}>
          <BoxerRecordBadge won={30} lost={2} draw={1} />
          <BoxerRecordBadge won={112} />
        </View>
      </Card>
    </ScrollView>
  );
}
