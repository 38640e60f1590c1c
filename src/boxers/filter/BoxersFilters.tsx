/*
 * Shows a switch for each division and tells the boxers search, on leaving, whether to filter by
 * them. The switches share one piece of state, the list of unchecked aliases, from which
 * `divisionsFilterState` is read back with a `checked` mark on each division. A switch or the
 * select button writes that list at once; the search hears of it when the screen loses focus. A
 * reset goes the same way out, but with a mark that turns the filter off.
 */
import { useFocusEffect } from '@react-navigation/native';
import { useAtom, useAtomValue, useSetAtom } from 'jotai';
import { Fragment, useCallback, useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Card } from '@/components/Card';
import { SplitEvent } from '@/components/dividers';
import { headerListSearchSelector } from '@/components/HeaderList';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Switch } from '@/components/Switch';
import { Title } from '@/components/titles';
import { analytics } from '@/core/analytics';
import { useGoBack, useLatest, useShowPerformanceComponent } from '@/core/hooks';
import { navigationGoBack } from '@/core/shared/navigation';
import { useTranslate } from '@/core/shared/text';
import type { Division } from '@/services/records';
import { type ColorPair, createThemeStyles, palette, testBox, testID, useTheme, useThemeStyles } from '@/theme';
import { BodyText, H4 } from '@/theme/texts';
import { divisionsFilterState, uncheckedDivisionsState } from '../state';

const ON_ACCENT: ColorPair = [palette.primary[500], palette.primary[500]];

/** The divisions of the boxers search. However the screen is left, what was chosen holds; only a reset drops it. */
export function BoxersFilters() {
  const divisions = useAtomValue(divisionsFilterState);
  const setSearch = useSetAtom(headerListSearchSelector('boxers'));
  // Kept up to date for the focus effect, which can then read the numbers of the moment without
  // being set up again at each switch.
  const latest = useLatest({ checked: divisions.filter(({ checked }) => checked).length, count: divisions.length });
  // A ref and not state: the cleanup has to see the mark straight away, without another render.
  const isReset = useRef(false);
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  useGoBack();
  // The effect does nothing on focus and returns a cleanup, so the work is done on every way out,
  // be it a button, a gesture or the reset.
  useFocusEffect(
    useCallback(
      () => () => {
        const { checked, count } = latest;
        // A filter makes sense for a real part of the divisions only. With 5 of 17 checked it is
        // on; with 0 or 17 it is off, so choosing none counts the same as choosing all.
        setSearch({ filter: !isReset.current && checked > 0 && checked < count });
      },
      [latest, setSearch],
    ),
  );

  // The mark must be set before going back, because leaving runs the cleanup that reads it. The
  // unchecked list itself isn't touched here.
  const reset = () => {
    analytics.log('boxers_filter_cancel');
    isReset.current = true;
    navigationGoBack();
  };
  return (
    <View {...testBox('filters')} style={styles.screen}>
      <Title
        title={t('boxers.filters.title')}
        rightChildren={
          <buttons.ButtonSave {...testID('boxers_filters_reset', t('reset'))} title={t('reset')} onPress={reset} />
        }
      />
      <ScrollView>
        <Card cardTop>
          <View style={styles.heading}>
            <H4
              role="heading"
              {...testID('filters_divisions_title', t('boxers.filters.divisions.title'))}
              style={styles.title}
            >
              {t('boxers.filters.divisions.title')}
            </H4>
            <DivisionsSelectButton />
          </View>
          <DivisionsFilter />
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

/** Turns the divisions off while most of them are on, else on. */
function DivisionsSelectButton() {
  const divisions = useAtomValue(divisionsFilterState);
  const setUnchecked = useSetAtom(uncheckedDivisionsState);
  const t = useTranslate();
  const { background } = useTheme().theme.boxers.filters.divisions;
  // Exactly half counts as on: with 4 of 8 checked the button offers to turn them off, with 3 of 8
  // to turn them on.
  const isMostlyOn = divisions.filter(({ checked }) => checked).length >= divisions.length / 2;
  const title = t(isMostlyOn ? 'boxers.filters.divisions.deselectAll' : 'boxers.filters.divisions.selectAll');
  return (
    <buttons.ButtonTitle
      {...testID(isMostlyOn ? 'boxers_filters_deselect_all' : 'boxers_filters_select_all', title)}
      heightButton={36}
      backgroundColors={background}
      titleColor={ON_ACCENT}
      title={title}
      onPress={() => {
        analytics.log(isMostlyOn ? 'boxers_filter_deselect_all' : 'boxers_filter_select_all');
        // The state lists what is off, so turning everything off stores all the aliases and
        // turning everything on stores an empty list.
        setUnchecked(isMostlyOn ? divisions.map(({ alias }) => alias) : []);
      }}
    />
  );
}

/**
 * Rows wait for `show`, so the rest of the screen can appear without them. Lines stand between
 * rows only: none comes before the first, and three divisions get two.
 */
function DivisionsFilter() {
  const { show } = useShowPerformanceComponent();
  const divisions = useAtomValue(divisionsFilterState);
  if (!show) return null;
  return divisions.map((division, index) => (
    <Fragment key={division.alias}>
      {index > 0 ? (
        <SplitEvent {...testBox('boxers_filters_divisions_item_split')} width="100%" style={rows.split} />
      ) : null}
      <DivisionFilter {...division} />
    </Fragment>
  ));
}

function DivisionFilter({ alias, name, checked }: Division & { checked: boolean }) {
  const [unchecked, setUnchecked] = useAtom(uncheckedDivisionsState);
  const change = (next: boolean) => {
    // A switch that reports the value it already has would otherwise be logged, and turning off
    // twice would put the alias into the list a second time.
    if (next === checked) return;
    analytics.log('boxers_filter_division_applied', { alias });
    // With ['fly'] unchecked, turning 'heavy' off gives ['fly', 'heavy'], and turning 'fly' on
    // again gives ['heavy']. A new array is made each time, since the atom's value must not be
    // changed in place.
    setUnchecked(next ? unchecked.filter((other) => other !== alias) : [...unchecked, alias]);
  };
  return (
    <View style={rows.row}>
      <BodyText numberOfLines={1} style={rows.name}>
        {name}
      </BodyText>
      <Switch
        {...testID(`filters_divisions_toggle ${name}${checked ? ' selected' : ''}`, name)}
        checked={checked}
        onChange={change}
      />
    </View>
  );
}

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    heading: { alignItems: 'center', flexDirection: 'row', gap: 12, marginBottom: 12 },
    title: { flex: 1, opacity: 0.4 },
  }),
);

/**
 * Nothing here depends on the theme, so one sheet serves for good, unlike the styles above.
 */
const rows = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, height: 40 },
  name: { flex: 1 },
  split: { marginHorizontal: 0 },
});
