/*
 * Shows the rail of memorable events with a button that hands it a new refresh key.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { MemorableEvents } from '@/events/MemorableEvents';

/** Home's rail of past events, and its loading anew. */
export default function Memorable() {
  // The number itself has no meaning; each press adds 1, so the rail sees a changed prop.
  const [refreshKey, setRefreshKey] = useState(0);
  return (
    <ScrollView contentContainerStyle={{ paddingVertical: 16 }}>
      <MemorableEvents refreshKey={refreshKey} />
      <View style={{ paddingHorizontal: 16 }}>
        <buttons.ButtonTitle title="Load again" onPress={() => setRefreshKey(refreshKey + 1)} />
      </View>
    </ScrollView>
  );
}
