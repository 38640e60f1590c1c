/*
 * Shows an event's results as Markdown, with its date, its title and the button to follow them
 * live. The route's params fill the screen until useFight has loaded an event with results, which
 * then takes their place as a whole. The follow button gets that same event. If neither has
 * results, the screen goes back.
 */
import { useLayoutEffect, useMemo } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Markdown } from '@/components/markdown';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { useGoBack } from '@/core/hooks';
import { navigationGoBack, useAppRoute } from '@/core/shared/navigation';
import { dateFormat } from '@/core/utils';
import { createThemeStyles, testBox, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H1 } from '@/theme/texts';
import { useDateText } from '../eventTexts';
import { FightIconText } from '../FightIconText';
import { createFightParamsExtend } from '../fightParams';
import { useFight } from '../page/useFight';
import { FollowLiveResults } from './FollowLiveResults';

/** What the bouts of an event ended with: at first what its page knew. */
export function EventResults() {
  const { params } = useAppRoute<'EventResults'>();
  // Memoised by params, so that useFight gets the same object from render to render.
  const { fight } = useFight(useMemo(() => createFightParamsExtend(params), [params]));
  // A loaded event without results doesn't replace the params, so results already on screen stay
  // there.
  const event = fight?.event_results ? fight : params;
  const { title, start_at, event_results: results } = event;
  const styles = useThemeStyles(themeStyles);
  const start = useDateText(dateFormat, start_at);
  useGoBack();
  // Runs before the screen is painted, so an empty results page doesn't flash up. It runs again
  // when the results change.
  useLayoutEffect(() => {
    if (!results) navigationGoBack();
  }, [results]);

  return (
    <View {...testBox('event_results')} style={styles.screen}>
      <Title title="FIGHT RESULTS" />
      <Slot name="adBanner" unitId="event_results" />
      <ScrollView>
        <FollowLiveResults event={event} />
        <Card cardTop cardBottom>
          <FightIconText {...testBox(`fight_start_at_${start}`, start)} Icon={icons.Calendar} text={start} />
          <H1 style={styles.title}>{title}</H1>
          <Markdown>{results}</Markdown>
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background, space }) =>
  StyleSheet.create({
    screen: { backgroundColor: background, flex: 1 },
    title: { lineHeight: 33, marginVertical: space.xl },
  }),
);
