/*
 * Lists a boxer's past fights on a card, one row each with a divider between them. The history
 * text is parsed into entries, each entry is joined with its opponent's record where one is found,
 * and FightRow draws the result. Without a single parsed fight there is no card.
 */
import { Fragment, useMemo } from 'react';
import { StyleSheet } from 'react-native';
import { Card } from '@/components/Card';
import { Split } from '@/components/dividers';
import { useTranslate } from '@/core/shared/text';
import { useBoxerById } from '@/events/useBoxerById';
import type { BoxerEventAttributes } from '@/services/records';
import { FightRow } from './FightRow';
import { FoldedSection } from './FoldedSection';
import { parseFightHistory, type FightHistoryEntry } from './parseFightHistory';

/** The fights with the opponents that the profile brings; only when it brings none are they looked up. */
function useFightHistory({ fightHistory, fightHistoryBoxers }: BoxerEventAttributes): FightHistoryEntry[] {
  // Memoized because the keys and the joined list below depend on the identity of this array.
  const entries = useMemo(() => parseFightHistory(fightHistory ?? ''), [fightHistory]);
  // One boxer in the profile's map is enough to turn the lookup off for the whole history.
  const hasBoxers = Object.keys(fightHistoryBoxers ?? {}).length > 0;
  // Plain names have no key; the empty array makes flatMap drop them.
  const keys = useMemo(() => entries.flatMap(({ boxerId }) => boxerId ?? []), [entries]);
  const { boxers } = useBoxerById(keys, !hasBoxers);
  return useMemo(() => {
    const found = new Map(boxers.map((boxer) => [boxer._requestedUuid, boxer]));
    return entries.map((entry) => {
      const { boxerId = '' } = entry;
      // The profile's map is read with the key in lower case, the looked-up boxers with the key
      // just as the history spells it.
      return { ...entry, boxer: hasBoxers ? fightHistoryBoxers?.[boxerId.toLowerCase()] : found.get(boxerId) };
    });
  }, [entries, boxers, hasBoxers, fightHistoryBoxers]);
}

export function BoxerProfileFightHistory({ attributes }: { attributes: BoxerEventAttributes }) {
  const t = useTranslate();
  const fights = useFightHistory(attributes);
  if (fights.length === 0) return null;
  return (
    <Card>
      <FoldedSection id="boxer_profile_fight_history" title={t('boxerProfile.fightHistory')}>
        {fights.map((record, index) => (
          <Fragment key={index}>
            {index > 0 ? <Split style={styles.split} /> : null}
            <FightRow record={record} />
          </Fragment>
        ))}
      </FoldedSection>
    </Card>
  );
}

const styles = StyleSheet.create({ split: { marginVertical: 8 } });
