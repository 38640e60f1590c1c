import { useQueryClient } from '@tanstack/react-query';
import { useLayoutEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Markdown } from '@/components/markdown';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Slot } from '@/components/slots';
import { Title } from '@/components/titles';
import { useGoBack } from '@/core/hooks';
import { navigationGoBack, useAppRoute } from '@/core/shared/navigation';
import { dateFormat } from '@/core/utils';
import type { FightEvent } from '@/services/records';
import { createThemeStyles, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H1 } from '@/theme/texts';
import { useDateText } from '../eventTexts';
import { FightIconText } from '../FightIconText';
import { FollowLiveResults } from './FollowLiveResults';

/** What the bouts of an event ended with. */
export function EventResults() {
  const { params } = useAppRoute<'EventResults'>();
  const { id, title, start_at, event_results: given } = params;
  const [{ results, opened }, setShown] = useState({ results: given, opened: given });
  // Opened anew with other results.
  if (opened !== given) setShown({ results: given, opened: given });
  const queries = useQueryClient();
  const change = (next: string) => {
    setShown({ results: next, opened: given });
    // The event's page leads here again with what was seen last.
    queries.setQueriesData<FightEvent>({ queryKey: ['fight'], type: 'active' }, (fight) =>
      fight?.id === id ? { ...fight, event_results: next } : fight,
    );
  };
  const styles = useThemeStyles(themeStyles);
  const start = useDateText(dateFormat, start_at);
  useGoBack();
  useLayoutEffect(() => {
    if (!results) navigationGoBack();
  }, [results]);

  return (
    <View {...testID('event_results')} style={styles.screen}>
      <Title title="FIGHT RESULTS" />
      <Slot name="adBanner" unitId="event_results" />
      <ScrollView>
        <FollowLiveResults {...params} shown={results} onChange={change} />
        <Card cardTop cardBottom>
          <FightIconText {...testID(`fight_start_at_${start}`, start)} Icon={icons.Calendar} text={start} />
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
