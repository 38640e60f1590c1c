import type { Feature } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';

export type PlacesScreens = {
  Map: Record<string, unknown> | undefined;
  MapBar: Record<string, unknown> | undefined;
  MapBars: Record<string, unknown> | undefined;
  QR: undefined;
};

export const places: Feature<PlacesScreens> = {
  routes: {
    Map: { screen: plainScreen() },
    MapBar: { screen: plainScreen(), options: { animation: 'slide_from_bottom' } },
    MapBars: { screen: plainScreen() },
    QR: { screen: plainScreen() },
  },
  tabs: {},
};
