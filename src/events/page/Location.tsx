/*
 * Draws the button that leads from an event to nearby places that show it. EventPageSlot hands
 * over the places, the state of location access and a callback for when there is none; from these
 * come the button's text and the target of a press. While it isn't visible the slot isn't mounted
 * at all.
 */
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { FightEvent } from '@/services/records';
import { SportsBars } from './actionButtons';
import { EventPageSlot } from '../eventPageSlots';

/** The way to the bars near the user that show the event. */
export function Location({ fight, visible }: { fight: FightEvent; visible: boolean }) {
  const t = useTranslate();
  const navigation = useAppNavigation();
  if (!visible) return null;
  return (
    <EventPageSlot name="nearbyBars" id={fight.id} networks={fight.networks} findPlaces={visible}>
      {({ placesNear50: places, locationAccess, locationNotAvailable }) => {
        const isLocated = locationAccess === true;
        const open = () => {
          if (!isLocated) return locationNotAvailable();
          // Only a list that is there and empty leads to the QR screen. Places still undefined
          // fail this comparison and go on to the map.
          if (places?.length === 0) return navigation.navigate('QR');
          analytics.log('bar_locator_tap', { title: fight.title });
          // The finder of another event may lie below; a second press opens nothing more.
          if (!navigation.isFocused()) return undefined;
          return navigation.push('MapBars', { title: true, fight, eventPlaces: places, barsBottomInset: true });
        };
        const hint = isLocated ? undefined : t('fight.buttons.location.enableLocation');
        return (
          <SportsBars
            text={places?.length ? t('fight.buttons.location.totalBars', { count: places.length }) : hint}
            onPress={open}
          />
        );
      }}
    </EventPageSlot>
  );
}
