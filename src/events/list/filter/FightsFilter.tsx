/*
 * The screen on which dates and networks of the events lists are chosen. The choices are made on a
 * copy, which onFightsFiltersSave brings into force. Whoever opens the screen with a type in the
 * route has to make that copy first; without a type the screen makes it itself. Saving happens on
 * the button and whenever the screen loses focus.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useAtomValue } from 'jotai';
import { useCallback, useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { useGoBack } from '@/core/hooks';
import { navigationGoBack, useAppRoute } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { H4 } from '@/theme/texts';
import { fightsTypeState } from '../../state';
import { DatesFilter } from './DatesFilter';
import { useFightsFiltersCopy, useFightsFiltersSave } from './hooks';
import { NetworkSelectButton, NetworksFilter } from './NetworksFilter';

/** The filter of the events lists. However it is left, what was chosen holds. */
export function FightsFilter() {
  // Undefined when the route carries no type. DatesFilter then hides no option by type and shows
  // whatever the copy holds.
  const type = useAppRoute<'FightsFilter'>().params?.type;
  const listType = useAtomValue(fightsTypeState);
  const { onFightsFiltersCopy } = useFightsFiltersCopy();
  const { onFightsFiltersSave } = useFightsFiltersSave();
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  useGoBack();
  // The list's button does so before it opens the filter, a link can't.
  useEffect(() => {
    // Follows the list type held in the state. If that changes while the filter is open, the copy
    // is made again for the new type.
    if (!type) onFightsFiltersCopy(listType);
  }, [type, listType, onFightsFiltersCopy]);
  // Does nothing on focus: the save is returned as the cleanup, which runs on blur and on unmount,
  // and so covers the ways back that don't use the button. The cleanup also runs when the callback
  // changes, so onFightsFiltersSave has to stay the same function between renders, or the filter
  // would be saved while it is still open.
  useFocusEffect(useCallback(() => onFightsFiltersSave, [onFightsFiltersSave]));

  const apply = () => {
    // Going back takes the focus away and saves a second time, so a repeated save without a change
    // in between must leave everything as it is.
    onFightsFiltersSave();
    navigationGoBack();
  };
  return (
    <View {...testBox('filters')} style={styles.screen}>
      <Title
        title={t('fights.filters.title')}
        rightChildren={
          <buttons.ButtonSave {...testID('filters_reset', t('apply'))} title={t('apply')} onPress={apply} />
        }
      />
      <ScrollView>
        <Card cardTop>
          <H4
            role="heading"
            {...testID('filters_dates_title', t('fights.filters.date'))}
            style={[styles.heading, styles.above]}
          >
            {t('fights.filters.date')}
          </H4>
          <DatesFilter type={type} />
        </Card>
        <Card cardBottom>
          <View style={[styles.row, styles.above]}>
            <H4
              role="heading"
              {...testID('filters_networks_title', t('fights.filters.network'))}
              style={[styles.heading, styles.wide]}
            >
              {t('fights.filters.network')}
            </H4>
            <NetworkSelectButton />
          </View>
          <NetworksFilter />
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    heading: { opacity: 0.4, textTransform: 'uppercase' },
    above: { marginBottom: 12 },
    row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
    wide: { flex: 1 },
  }),
);
