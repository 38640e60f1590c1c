/*
 * Shows sample events on the live, upcoming, past and classic cards, and then as list rows, first
 * in full and then compact. Each group of events passes through usePosters before it is drawn, and
 * the past group serves two kinds of card. The samples vary what a card has to cope with: long
 * titles, an empty location, differing networks and postponed events.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { hasChatRoomsState } from '@/chat/state';
import { SplitWithTitle } from '@/components/dividers';
import { store } from '@/core/store';
import { ClassicEventCard, FightItem, LiveEventCard, PastEventCard, RegularEventCard } from '@/events';
import { useGetNetworks } from '@/services/lists';
import { sampleEvent } from '@/testing/sampleEvent';
import { usePosters } from '../usePosters';

/**
 * Appears once in each of the four groups, so every kind of card and row has to fit a long title.
 */
const LONG = 'Brennecker vs. Bayanayan: The Night That Decides Who Rules the Division for Years to Come';

/**
 * In these groups the second argument is negative for live and past events and positive for
 * upcoming ones.
 */
const live = [
  sampleEvent(1, -1, { title: 'Marlstead vs. Hrynovrad: No Way Back', networks: { id: 1, total_count: 3 } }),
  sampleEvent(2, -2, { title: LONG, location: 'Estadio Olímpico Ricardo Montenegro, Ciudad de Panamá, Panamá' }),
  sampleEvent(3, -7, { title: 'No picture, just finished', location: '' }),
];
/**
 * The last event has no network in either place: its count is 0 and its main_network_id is null.
 */
const upcoming = [
  sampleEvent(4, 5),
  sampleEvent(5, 29, { title: 'Kovtunyak vs. Tulegtazhin: Redemption', networks: { id: 1, total_count: 4 } }),
  sampleEvent(6, 220, { title: LONG, main_network_id: 7 }),
  sampleEvent(7, 700, { title: 'No picture, no network', networks: { id: 0, total_count: 0 }, main_network_id: null }),
];
const past = [
  sampleEvent(8, -200),
  sampleEvent(9, -9000, { title: LONG }),
  sampleEvent(10, -900, { title: 'No picture' }),
];

/**
 * The ids start at 31, clear of the cards' 1 to 10. Live and postponed rows each come twice, with
 * differing titles.
 */
const rows = [
  sampleEvent(31, -1, { networks: { id: 1, total_count: 3 } }),
  sampleEvent(32, 30, { title: LONG, postponed: 1 }),
  sampleEvent(33, -1, { title: 'No picture, live, and a title that is long' }),
  sampleEvent(34, 30, { title: 'No picture, postponed', postponed: 1 }),
  sampleEvent(35, -90, { location: '' }),
];

const nothing = () => {};

export default function EventCards() {
  // Called for what it does, since its result isn't used here.
  useGetNetworks();
  // The initialiser runs during the first render, before the cards below are rendered, so they
  // find the value already set; an effect would set it only afterwards. Running it twice does no
  // harm, as it sets true again. Nothing here sets it back, so the store keeps the value after the
  // section is left.
  useState(() => store.set(hasChatRoomsState, true));
  // usePosters is called six times within the markup. Hooks have to run in the same order on each
  // render, so none of these calls may move behind a condition. The full and the compact rows can
  // share their keys because each map makes its own array.
  return (
    <View style={{ gap: 10, paddingHorizontal: 4 }}>
      <SplitWithTitle variant="plain" title="Live" />
      {usePosters(live).map((fight) => (
        <LiveEventCard key={fight.id} fight={fight} onPress={nothing} />
      ))}
      <SplitWithTitle variant="plain" title="Upcoming" style={{ marginTop: 18 }} />
      {usePosters(upcoming).map((fight) => (
        <RegularEventCard key={fight.id} fight={fight} onPress={nothing} />
      ))}
      <SplitWithTitle variant="plain" title="Past" style={{ marginTop: 18 }} />
      {usePosters(past).map((fight) => (
        <PastEventCard key={fight.id} fight={fight} onPress={nothing} />
      ))}
      <SplitWithTitle variant="plain" title="Classic" style={{ marginTop: 18 }} />
      {usePosters(past).map((fight) => (
        <ClassicEventCard key={fight.id} fight={fight} onPress={nothing} />
      ))}
      <SplitWithTitle variant="plain" title="In other lists" style={{ marginTop: 18 }} />
      <View style={{ marginHorizontal: -16 }}>
        {usePosters(rows).map((fight) => (
          <FightItem key={fight.id} fight={fight} onPress={nothing} />
        ))}
        {usePosters(rows).map((fight) => (
          <FightItem key={fight.id} compact fight={fight} onPress={nothing} />
        ))}
      </View>
    </View>
  );
}
