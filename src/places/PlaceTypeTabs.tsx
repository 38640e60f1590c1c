/*
 * Builds a row of tabs from the counts: "all" first, then each type with at least one place, in
 * the order of PLACE_TYPES. The parent owns the chosen filter; a press, or the loss of the chosen
 * type, only reports through onChange.
 */
import { useEffect } from 'react';
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { UnderlineTabs, type UnderlineTab } from '@/components/UnderlineTabs';
import { useTranslate } from '@/core/shared/text';
import { PLACE_TYPES } from '@/services/api';
import type { PlaceType, PlaceTypeFilter } from '@/services/records';
import { testBox, useTheme } from '@/theme';
import { PlaceGlyph } from './markers/glyphs';

type PlaceTypeTabsProps = {
  value: PlaceTypeFilter;
  onChange: (filter: PlaceTypeFilter) => void;
  counts: Record<PlaceType, number>;
  style?: StyleProp<ViewStyle>;
};

const LABELS = {
  all: 'mapBars.filter.all',
  boxing_bar: 'mapBars.filter.bars',
  boxing_gym: 'mapBars.filter.gyms',
  boxing_store: 'mapBars.filter.stores',
} as const;

/** Chooses among the types of which there are places. */
export function PlaceTypeTabs({ value, onChange, counts, style }: PlaceTypeTabsProps) {
  const t = useTranslate();
  const { color } = useTheme().theme;
  const types = PLACE_TYPES.filter((type) => counts[type] > 0);
  // With counts of 3 bars and no gyms, a chosen "boxing_gym" is gone. With no places at all
  // nothing is gone, so the choice survives an empty list.
  const isGone = types.length > 0 && value !== 'all' && !types.includes(value);
  // The parent's state may not change during a render, hence the effect. It has to stand above the
  // early return, as hooks must run in the same order each time.
  useEffect(() => {
    if (isGone) onChange('all');
  }, [isGone, onChange]);
  if (types.length === 0) return null;

  const tabs = (['all', ...types] as const).map((filter): UnderlineTab => ({
    id: filter,
    label: t(LABELS[filter]),
    leading:
      filter === 'all' ? null : (
        <View style={{ opacity: filter === value ? 1 : 0.5 }}>
          <PlaceGlyph type={filter} size={14} color={color} />
        </View>
      ),
  }));
  return (
    <View {...testBox('map_place_type_tabs')} style={{ maxWidth: '100%' }}>
      <UnderlineTabs
        variant="pill"
        bar={false}
        tabs={tabs}
        selectedId={value}
        onSelect={(filter) => onChange(filter as PlaceTypeFilter)}
        style={style}
        contentContainerStyle={{ paddingHorizontal: 0 }}
      />
    </View>
  );
}
