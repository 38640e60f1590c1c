/*
 * Shows a rail of classic events above a grid of event blocks, both made from sample events that
 * pass through usePosters. The grid hands each event to its block as a prop. The rail gets only a
 * type, so its events are put into the query cache instead.
 */
import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { getSectionColumns } from '@/core/utils';
import { FeaturedEventsRail, FightBlock } from '@/events';
import { useGetNetworks } from '@/services/lists';
import { sampleEvent } from '@/testing/sampleEvent';
import { usePosters } from '../usePosters';

const blocks = [
  sampleEvent(11, -1, { title: 'Marlstead vs. Hrynovrad: No Way Back', networks: { id: 1, total_count: 3 } }),
  sampleEvent(12, 5),
  sampleEvent(13, 29, { title: 'Brennecker vs. Bayanayan: The Night That Decides Who Rules the Division' }),
  sampleEvent(14, 700, {
    title: 'No picture of Brennecker vs. Bayanayan, The Night That Decides',
    networks: { id: 7, total_count: 1 },
  }),
  sampleEvent(15, -40, { title: 'Kovtunyak vs. Tulegtazhin', location: '' }),
];
/**
 * Each classic lies another 9000 back: id 21 gets -9000 and id 24 gets -36000.
 */
const classics = [21, 22, 23, 24].map((id, index) => sampleEvent(id, -9000 * (index + 1)));

const nothing = () => {};

/** The classic rail and the tablet's grid. */
export default function EventBlocks() {
  useGetNetworks();
  const client = useQueryClient();
  const rail = usePosters(classics);
  // Without a dependency list this runs after every render, so the cache follows whatever
  // usePosters returned last. The key has to equal the rail's own in every part, or the events
  // land in a different entry.
  useEffect(() => {
    client.setQueryData(['fights-classic', 'past', false, false, false], { data: { data: rail } });
  });
  const { width } = useWindowDimensions();
  const columns = getSectionColumns({ windowWidth: width, maxWidthItem: 496 });
  // Each block takes an equal share of the row: with 2 columns its width is 50%.
  return (
    <ScrollView>
      <FeaturedEventsRail type="past" />
      <View style={{ flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: 8 }}>
        {usePosters(blocks).map((fight) => (
          <View key={fight.id} style={{ width: `${100 / columns}%`, paddingHorizontal: 8 }}>
            <FightBlock fight={fight} onPress={nothing} />
          </View>
        ))}
      </View>
    </ScrollView>
  );
}
