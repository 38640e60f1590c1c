/*
 * Lists the signed-in user's scorecards and opens the one that is pressed. Mounting it starts the
 * following of the stores through `useFetchUserScorecards`, and the rows come from the state that
 * this keeps up to date. The banner is part of the list's header, so it shows above an empty list
 * too.
 */
import { useAtomValue } from 'jotai';
import { StyleSheet, View } from 'react-native';
import { EmptyScorecardsList } from '@/components/blocks';
import { List } from '@/components/List';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { analytics } from '@/core/analytics';
import { userAuthDocIdSelect } from '@/core/shared/authState';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { FIGHT_ITEM_MARGIN_VERTICAL } from '@/events/layout';
import { THEME_SPACE } from '@/theme/palette';
import { CentredDots } from '../common/CentredDots';
import { ProblemCard } from '../common/ProblemCard';
import type { ScorecardListItem } from '../scorecardRecord';
import { ScorecardRow } from '../ScorecardRow';
import { useFetchUserScorecards } from './useFetchUserScorecards';

export function SavedScorecards() {
  const { userScorecards, retry } = useFetchUserScorecards(useAtomValue(userAuthDocIdSelect));
  const { scorecards, status } = userScorecards;
  const navigation = useAppNavigation();
  const t = useTranslate();

  // The whole item travels as a parameter, so the editor gets the scorecard as this list showed
  // it.
  const open = (selectedScorecard: ScorecardListItem) => {
    navigation.navigate('MyScorecards', { selectedScorecard });
    analytics.log('scorecard_open');
  };
  // Seen only while there are no rows: scorecards that are already known stay on screen during
  // loading and after a failure. With no rows, "failed" offers a retry, and "ready" says that the
  // list is empty.
  const absent = {
    loading: <CentredDots />,
    failed: <ProblemCard onRetry={retry} />,
    ready: <EmptyScorecardsList text={t('scorecards.emptyList')} />,
  };
  return (
    <List
      testID="scorecards_list_scroll"
      data={scorecards}
      keyExtractor={eventOf}
      renderItem={({ item }) => <ScorecardRow scorecard={item} style={styles.row} onPress={open} />}
      ListHeaderComponent={
        <>
          <Slot name="adBanner" unitId="scorecards" />
          <View style={styles.gap} />
        </>
      }
      ListEmptyComponent={absent[status]}
      ListFooterComponent={SafeAreaBottomInset}
    />
  );
}

/**
 * The event comes first, as its id is the same in whichever store the scorecard was found: event 7
 * listed under "abc" has the key "7". Without an event, the id of the listing stands in.
 */
const eventOf = ({ event_id, id }: ScorecardListItem): string => String(event_id ?? id);

const styles = StyleSheet.create({
  gap: { height: THEME_SPACE.lg },
  // As close as the cards of the calendar.
  row: { marginVertical: FIGHT_ITEM_MARGIN_VERTICAL / 2 },
});
