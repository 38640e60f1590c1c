/*
 * Draws an event to come as a plain card with title, start, network and actions. The actions are
 * keyed by the event's id, so a card reused for another event mounts fresh ones.
 */
import { CardTitle, NetworkName, WhenLine } from '../cardTexts';
import { EventActions } from '../EventActions';
import { memoCard, type EventCardProps } from './memoCard';
import { PlainCard } from './PlainCard';

/** An event to come. */
export const RegularEventCard = memoCard(function RegularEventCard(props: EventCardProps) {
  const { fight } = props;
  return (
    <PlainCard {...props} id="event_card" actions={<EventActions key={fight.id} fight={fight} />}>
      <CardTitle title={fight.title} />
      <WhenLine fight={fight} />
      <NetworkName fight={fight} />
    </PlainCard>
  );
});
