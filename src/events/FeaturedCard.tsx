import { StyleSheet } from 'react-native';
import { useTheme } from '@/theme';
import { CardTitle, NetworkName, WhenLine } from './cardTexts';
import { memoCard, type EventCardProps } from './cards/memoCard';
import { WideCard } from './cards/WideCard';
import { EventActions } from './EventActions';

type FeaturedCardProps = EventCardProps & { width: number };

/** An event that the editors picked. */
export const FeaturedCard = memoCard(function FeaturedCard({ width, ...props }: FeaturedCardProps) {
  const { fight } = props;
  const { background3 } = useTheme().theme;
  return (
    <WideCard
      {...props}
      id="featured_event_card"
      border={{ borderColor: background3, borderWidth: 1 }}
      actions={<EventActions fight={fight} />}
      style={[styles.card, { width }]}
    >
      <CardTitle title={fight.title} width={width} />
      <WhenLine fight={fight} inNarrowCard />
      <NetworkName fight={fight} inNarrowCard />
    </WideCard>
  );
});

// Room for all three buttons: the chat's comes when the event begins, and moves nothing.
const styles = StyleSheet.create({ card: { minHeight: 130 } });
