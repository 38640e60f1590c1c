/*
 * Requests a full-screen ad for the chosen unit and shows it as soon as it has loaded. The button
 * only starts the request; the listener does the showing and also puts the latest event on the
 * card.
 */
import { useLayoutEffect, useState } from 'react';
import { ButtonTitle } from '@/components/buttons';
import { interstitial, type InterstitialEvent } from '@/platform/interstitial';
import { CardColumn } from '../cards/CardColumn';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';
import { Field } from '../cards/Field';
import { toJson } from '../cards/toJson';
import { interstitialTest, useAdTest } from './adTest';
import { ReadOut } from './ReadOut';

/**
 * The keys are the platform's event types, the values the names shown; `satisfies` demands an
 * entry for every type.
 */
const EVENTS = {
  adOpened: 'opened',
  adClosed: 'closed',
  adLoaded: 'loaded',
  adFailedToLoad: 'failedToLoad',
} satisfies Record<InterstitialEvent, string>;

/** The payload without the stack of the system, which is of no use here. */
function describe(payload?: object): string {
  try {
    return payload ? toJson({ ...payload, nativeStackIOS: undefined }) : '';
  } catch {
    // Details that can't be turned into text are left out, so the name of the event still appears.
    return '';
  }
}

// A failure comes as an event.
const ignore = () => {};

export function InterstitialCard() {
  const { values, change, reset } = useAdTest(interstitialTest);
  const [event, setEvent] = useState({ name: '', info: '' });

  // Subscribes once, for as long as the card is mounted, even while it is collapsed. The listeners
  // use no props or field values, so they can't go stale.
  useLayoutEffect(() => {
    const subscriptions = Object.entries(EVENTS).map(([type, name]) =>
      interstitial.addEventListener(type as InterstitialEvent, (payload) => {
        setEvent({ name, info: describe(payload) });
        if (type === 'adLoaded') interstitial.showAd().catch(ignore);
      }),
    );
    return () => subscriptions.forEach((subscription) => subscription.remove());
  }, []);

  const show = () => {
    // The unit has to be set before the request, which takes no id itself.
    interstitial.setAdUnitID(values.unitId);
    return interstitial.requestAd().catch(ignore);
  };

  return (
    <CardWithCollapsed title="Interstitial">
      <CardColumn>
        <Field placeholder="Ad Unit ID" value={values.unitId} onChangeText={(unitId) => change({ unitId })} />
        <ReadOut title={`Event: ${event.name}`} text={event.info} />
        <ButtonTitle title="Show" onPress={show} />
        <ButtonTitle alt title="Reset" onPress={reset} />
      </CardColumn>
    </CardWithCollapsed>
  );
}
