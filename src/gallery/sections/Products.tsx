/*
 * Shows the rail of home products with a button that hands it a new refresh key.
 */
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { HomeProducts } from '@/shop/HomeProducts';

/** Home's rail of products, and its loading anew. */
export default function Products() {
  // Each press adds 1; the changed prop, not the number, is the signal.
  const [refreshKey, setRefreshKey] = useState(0);
  return (
    <ScrollView contentContainerStyle={{ paddingVertical: 16 }}>
      <HomeProducts refreshKey={refreshKey} />
      <View style={{ paddingHorizontal: 16 }}>
        <buttons.ButtonTitle title="Load again" onPress={() => setRefreshKey(refreshKey + 1)} />
      </View>
    </ScrollView>
  );
}
