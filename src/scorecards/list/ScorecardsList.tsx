/*
 * The screen of the user's own scorecards: the list for a signed-in user, otherwise a banner and a
 * request to log in. It holds no scorecards itself; loading them is left to `SavedScorecards`.
 */
import { useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { View } from 'react-native';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { analytics } from '@/core/analytics';
import { useGoBack } from '@/core/hooks';
import { userIsSignInSelect } from '@/core/shared/authState';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { PleaseLogin } from '../common/PleaseLogin';
import { SavedScorecards } from './SavedScorecards';

export function ScorecardsList() {
  // `SavedScorecards` is mounted only while this is true, so signing out also ends its following
  // of the stores. It brings its own banner, which is why only the other branch adds one here.
  const isSignIn = useAtomValue(userIsSignInSelect);
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  useGoBack();
  // The empty dependencies log the opening on mount, not on each render.
  useEffect(() => analytics.log('my_scorecards_open'), []);
  return (
    <View {...testBox('scorecards_list', t('menu.myScorecards'))} style={styles.screen}>
      <Title title={t('menu.myScorecards')} />
      {isSignIn ? (
        <SavedScorecards />
      ) : (
        <>
          <Slot name="adBanner" unitId="scorecards" />
          <PleaseLogin text={t('fight.scorecards.pleaseLogin')} />
        </>
      )}
    </View>
  );
}

const themeStyles = createThemeStyles(({ background }) => ({ screen: { flex: 1, backgroundColor: background } }));
