import { useQueryClient } from '@tanstack/react-query';
import { useEffect } from 'react';
import { ScrollView, useWindowDimensions, View } from 'react-native';
import { getSectionColumns } from '@/core/utils';
import { FeaturedEventsRail, FightBlock } from '@/events';
import { useGetNetworks } from '@/services/lists';
import { sampleEvent } from '@/testing/sampleEvent';
import { usePosters } from '../usePosters';

const blocks = [
  sampleEvent(511207, -1, { title: 'Marlstead vs. Hrynovrad: No Way Back', networks: { id: 1, total_count: 3 } }),
  sampleEvent(511400, 5),
  sampleEvent(511401, 29, { title: 'Brennecker vs. Bayanayan: The Night That Decides Who Rules the Division' }),
  sampleEvent(4, 700, { title: 'No picture', networks: { id: 7, total_count: 1 } }),
  sampleEvent(429206, -40, { title: 'Kovtunyak vs. Tulegtazhin', location: '' }),
];
const classics = [429206, 427604, 511207, 511400].map((id, index) => sampleEvent(id, -9000 * (index + 1)));

const nothing = () => {};

/** The classic rail and the tablet's grid. */
export default function EventBlocks() {
  useGetNetworks();
  const client = useQueryClient();
  const rail = usePosters(classics);
  useEffect(() => {
    client.setQueryData(['fights-classic', 'past', false, false, false], { data: { data: rail } });
  });
  const { width } = useWindowDimensions();
  const columns = getSectionColumns({ windowWidth: width, maxWidthItem: 496 });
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
