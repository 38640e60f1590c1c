/*
 * Draws the pills above a list of boxers and stores the chosen one's id in
 * `activeDivisionAliasState`. The fan score comes first and for "p4p" only, then all divisions,
 * then each single one.
 */
import { useAtom } from 'jotai';
import { useMemo } from 'react';
import { UnderlineTabs } from '@/components/UnderlineTabs';
import { useTranslate } from '@/core/shared/text';
import { useDivisionValue } from '@/services/lists';
import { activeDivisionAliasState } from '../state';

/** The pills that choose a ranking or a division. */
export function BoxersFiltersNew({ type }: { type: string | null }) {
  const [alias, setAlias] = useAtom(activeDivisionAliasState);
  const divisions = useDivisionValue();
  const t = useTranslate();
  const pills = useMemo(
    () => [
      ...(type === 'p4p' ? [{ id: 'fan_score', label: t('boxers.filters.fanScore') }] : []),
      { id: 'all', label: t('boxers.filters.allDivisions') },
      ...divisions.map((division) => ({ id: division.alias, label: division.name || division.alias })),
    ],
    [type, divisions, t],
  );
  // The stored alias may have no pill here: 'fan_score' outside "p4p" shows 'all' as selected. The
  // stored value stays as it is; only the display falls back.
  const selected = pills.find(({ id }) => id === alias) ?? pills[0];
  return (
    <UnderlineTabs
      tabs={pills}
      selectedId={selected?.id ?? 'all'}
      onSelect={setAlias}
      variant="pill"
      bar={false}
      fadeEdges
      contentContainerStyle={FLUSH}
    />
  );
}

/**
 * Kept outside the component so that each render passes the same object.
 */
const FLUSH = { paddingHorizontal: 0 };
