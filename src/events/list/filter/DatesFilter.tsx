/*
 * Shows the date options of the events filter as checkbox rows with dividers between them.
 * DatesFilter decides which options get a row, and each DateFilter reads its own option by id from
 * the state being edited. A press doesn't write that state here but goes through useDatesFilter.
 */
import { useAtomValue } from 'jotai';
import { Fragment } from 'react';
import { Animated, StyleSheet } from 'react-native';
import { buttons } from '@/components/buttons';
import { SplitEvent } from '@/components/dividers';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import type { FightsType, FilterDateId } from '../../state';
import { type ColorPair, palette, testBox, testID, useTheme } from '@/theme';
import { opacify } from '@/theme/colour';
import { icons } from '@/theme/icons';
import { FilterDatesDictionaries } from '../dateBuckets';
import { prevFightsDatesFilterSelector, prevFightsDatesFilterState } from './editing';
import { useDatesFilter } from './hooks';

/** Options of the other list. */
const HIDDEN: Record<FightsType, FilterDateId[]> = {
  past: ['tomorrow', 'next_month', 'next_year'],
  upcoming: ['yesterday', 'last_week', 'last_month', 'last_year'],
};

export function DatesFilter({ type }: { type?: FightsType }) {
  const dates = useAtomValue(prevFightsDatesFilterState);
  // Without a type nothing is hidden. The options are filtered before they are numbered, so the
  // first row shown has no divider above it, whichever option it is.
  const shown = dates.filter(({ id }) => !type || !HIDDEN[type].includes(id));
  return shown.map(({ id }, index) => (
    <Fragment key={id}>
      {index > 0 ? <SplitEvent {...testBox('filters_dates_item_split')} width="100%" style={styles.split} /> : null}
      <DateFilter id={id} />
    </Fragment>
  ));
}

export function DateFilter({ id }: { id: FilterDateId }) {
  const option = useAtomValue(prevFightsDatesFilterSelector(id));
  const { setDateFilter } = useDatesFilter();
  const t = useTranslate();
  const { card, fights, primary, radius } = useTheme().theme;
  // The hooks above have to run at each render, so this return must stay below them.
  if (!option) return null;

  const { checked } = option;
  const key = FilterDatesDictionaries[id];
  const title = key && t(key);
  // Renamed because `checked` already stands for the state of this option. Either pair may be
  // missing in a theme.
  const { background, title: titleColor, checked: on, unchecked: off } = fights.dates;
  // Used where the theme brings no pair: a checked box then gets primary and clear, an unchecked
  // one the same two in reverse, and crtColor picks between them by animPress.
  const clear = opacify(primary, 0);
  const fill: ColorPair = checked ? (on ?? [primary, clear]) : (off ?? [clear, primary]);
  // On the clear square the sign has the colour of the card, and so isn't seen.
  const sign = checked && !on ? palette.primary[500] : card;

  return (
    <buttons.ButtonTitle
      {...testID(`filters_dates_item ${title}${checked ? ' selected' : ''}`, title)}
      role="checkbox"
      aria-checked={checked}
      title={title}
      heightButton={56}
      back={false}
      backgroundColors={background}
      titleColor={titleColor}
      style={styles.row}
      onPress={() => {
        analytics.log('filter_date_selected', { id });
        // Hands over the state from before the press, not the one wanted: a checked option passes
        // true and is to be turned off.
        setDateFilter(id, checked);
      }}
    >
      {({ animPress, crtColor }) => (
        <Animated.View style={[styles.check, { borderRadius: radius.sm, backgroundColor: crtColor(animPress, fill) }]}>
          <icons.Check width={14} height={14} color={sign} />
        </Animated.View>
      )}
    </buttons.ButtonTitle>
  );
}

const styles = StyleSheet.create({
  row: { paddingHorizontal: 0 },
  split: { marginHorizontal: 0, marginVertical: 0 },
  check: { width: 24, height: 24, alignItems: 'center', justifyContent: 'center', marginLeft: 'auto' },
});
