import { StyleSheet, View } from 'react-native';
import { useTranslate } from '@/core/shared/text';
import { useTheme } from '@/theme';
import { H5 } from '@/theme/texts';
import { CardTitle, NetworkName, PlaceLine, WhenLine } from './cardTexts';
import { EventActions } from './EventActions';
import { memoCard, type EventCardProps } from './cards/memoCard';
import { WideCard } from './cards/WideCard';

function LivePill() {
  const t = useTranslate();
  const { background, color } = useTheme().theme.fights.live;
  return (
    <View style={[styles.pill, { backgroundColor: background }]}>
      <H5 numberOfLines={1} maxFontSizeMultiplier={1.3} style={[styles.pillText, { color }]}>
        {t('home.live')}
      </H5>
    </View>
  );
}

/** An event that is on now. */
export const LiveEventCard = memoCard(function LiveEventCard(props: EventCardProps) {
  const { fight } = props;
  const { border } = useTheme().theme.fights.section.item.live;
  return (
    <WideCard
      {...props}
      id="live_event_card"
      border={{ borderColor: border, borderWidth: 3 }}
      pill={<LivePill />}
      actions={<EventActions key={fight.id} fight={fight} />}
    >
      <CardTitle title={fight.title} />
      <WhenLine fight={fight} />
      <PlaceLine fight={fight} />
      <NetworkName fight={fight} />
    </WideCard>
  );
});

const styles = StyleSheet.create({
  pill: { borderRadius: 6, bottom: 10, left: 8, paddingHorizontal: 6, paddingVertical: 3, position: 'absolute' },
  pillText: { fontSize: 13, lineHeight: 14 },
});
