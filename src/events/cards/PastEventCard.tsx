/*
 * Draws a past event as a plain card with a square picture, its title and the date it took place.
 */
import { CardTitle, HappenedOnLine } from '../cardTexts';
import { memoCard, type EventCardProps } from './memoCard';
import { PlainCard } from './PlainCard';

export const PastEventCard = memoCard(function PastEventCard(props: EventCardProps) {
  const { fight } = props;
  return (
    <PlainCard {...props} id="past_event_card">
      <CardTitle title={fight.title} />
      <HappenedOnLine fight={fight} />
    </PlainCard>
  );
});
