/*
 * Draws a past event as a wide bordered card with its title and the date it took place.
 */
import { useTheme } from '@/theme';
import { CardTitle, HappenedOnLine } from '../cardTexts';
import { memoCard, type EventCardProps } from './memoCard';
import { WideCard } from './WideCard';

/**
 * Keyed by theme id; a theme that isn't listed gets the nearly opaque white of the fallback below.
 */
const BORDERS: Partial<Record<string, string>> = {
  light: 'rgba(43, 45, 59, 0.16)',
  dark: 'rgba(255, 255, 255, 0.28)',
};

/** A classic of the past. */
export const ClassicEventCard = memoCard(function ClassicEventCard(props: EventCardProps) {
  const { fight } = props;
  const borderColor = BORDERS[useTheme().theme.id] ?? 'rgba(255, 255, 255, 0.92)';
  return (
    <WideCard {...props} id="classic_event_card" border={{ borderColor, borderWidth: 2 }}>
      <CardTitle title={fight.title} />
      <HappenedOnLine fight={fight} />
    </WideCard>
  );
});
