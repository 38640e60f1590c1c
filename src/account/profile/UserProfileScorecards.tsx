/*
 * Lists the events a fan has scored under a section title, with a spinner while they load and a
 * line of text if there are none. `loading` wins over the list: scorecards that are already there
 * stay hidden until it ends. A press on a row hands its scorecard to `open`, which shows it on the
 * scorecards' screen and logs the event.
 */
import { ActivityIndicator, StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { SectionTitle } from '@/components/titles';
import { analytics } from '@/core/analytics';
import { useAppNavigation } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { ScorecardListItem } from '@/scorecards/scorecardRecord';
import { ScorecardRow } from '@/scorecards/ScorecardRow';
import { useTheme } from '@/theme';
import { BodyText } from '@/theme/texts';
import { ShortList } from './ShortList';

type UserProfileScorecardsProps = { isOwnProfile: boolean; loading: boolean; scorecards: ScorecardListItem[] };

/** The events that a fan scored; others' scorecards open for reading only. */
export function UserProfileScorecards({ isOwnProfile, loading, scorecards }: UserProfileScorecardsProps) {
  const t = useTranslate();
  const { theme } = useTheme();
  const navigation = useAppNavigation();

  const open = (selectedScorecard: ScorecardListItem) => {
    // The whole item travels with the navigation, not just its id. `readOnly` has to be set here,
    // from whose profile this is: true on another fan's, false on one's own.
    navigation.navigate('MyScorecards', { readOnly: !isOwnProfile, selectedScorecard });
    analytics.log('scorecard_open');
  };

  return (
    <>
      <SectionTitle title={t('userProfile.scorecards')} />
      {loading || scorecards.length === 0 ? (
        <Card cardBottom>
          {loading ? (
            <ActivityIndicator color={theme.color} />
          ) : (
            <BodyText>{t('userProfile.scorecardsEmpty')}</BodyText>
          )}
        </Card>
      ) : (
        <ShortList
          items={scorecards}
          renderItem={(scorecard) => (
            <ScorecardRow
              key={scorecard.id}
              testID="user_profile_scorecard_row"
              scorecard={scorecard}
              style={styles.row}
              onPress={open}
            />
          )}
        />
      )}
    </>
  );
}

/**
 * The rows lie in the card of `ShortList`, so they add no space at the sides and let the card's
 * own colour through.
 */
const styles = StyleSheet.create({
  row: { marginHorizontal: 0, paddingHorizontal: 0, backgroundColor: 'transparent' },
});
