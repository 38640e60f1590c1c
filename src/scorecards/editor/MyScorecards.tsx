import { useAtomValue } from 'jotai';
import { useEffect, useState } from 'react';
import { View } from 'react-native';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { analytics } from '@/core/analytics';
import { useGoBack } from '@/core/hooks';
import { userAuthDocIdSelect, userIsSignInSelect } from '@/core/shared/authState';
import { useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { PleaseLogin } from '../common/PleaseLogin';
import { ScorecardEditor } from './ScorecardEditor';

/** An event's main bout, scored round by round: by the user, or by somebody else to look at. */
export function MyScorecards() {
  const { params = {} } = useAppRoute<'MyScorecards'>();
  const { fight, selectedScorecard, readOnly = false } = params;
  const userId = useAtomValue(userAuthDocIdSelect);
  const isSignIn = useAtomValue(userIsSignInSelect);
  // A scorecard of one's own isn't the next user's.
  const [opener] = useState(userId);
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);

  useGoBack();
  useEffect(() => analytics.log('scorecard_open'), []);

  const eventId = selectedScorecard?.event_id ?? fight?.id;
  const target = readOnly
    ? { card: `shown ${selectedScorecard?.id}`, userId: null }
    : { card: `${userId} ${eventId}`, userId, eventId };
  const title = t(readOnly ? 'userProfile.scorecardViewTitle' : 'settings.myScorecards');
  return (
    <View {...testBox('scorecards_container', title)} style={styles.screen}>
      {isSignIn ? (
        <ScorecardEditor
          key={target.card}
          title={title}
          target={target}
          params={params}
          selected={readOnly || userId === opener ? selectedScorecard : undefined}
          readOnly={readOnly}
        />
      ) : (
        <>
          <Title title={title} />
          <Slot name="adBanner" unitId="scorecards" />
          <PleaseLogin text={t('fight.scorecards.pleaseLogin')} />
        </>
      )}
    </View>
  );
}

const themeStyles = createThemeStyles(({ background }) => ({ screen: { flex: 1, backgroundColor: background } }));
