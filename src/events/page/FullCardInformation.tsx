/*
 * Shows the networks that broadcast an event and its location as rows of title and value in one
 * card. The networks are put in order and joined to one text, the location is tidied, and a row
 * left without a value drops out. With no row left nothing is drawn, the section title included.
 */
import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { SplitEvent } from '@/components/dividers';
import { useTranslate } from '@/core/shared/text';
import { preventTrailingOrphan } from '@/core/utils';
import { useNetworkMapValue } from '@/services/lists';
import type { FightEvent } from '@/services/records';
import { testBox, testID } from '@/theme';
import { THEME_SPACE } from '@/theme/palette';
import { BodyText, H4 } from '@/theme/texts';
import { getOrderedNetworkNames } from './networkNames';
import { SectionTitle } from '@/components/titles';

type FullCardInformationProps = {
  networks?: FightEvent['networks'];
  mainNetworkAlias?: string | null;
  location?: string | null;
};

/** Who broadcasts the event, and where it takes place. */
export function FullCardInformation({ networks, mainNetworkAlias, location }: FullCardInformationProps) {
  const t = useTranslate();
  const networkMap = useNetworkMapValue();
  // Anything but an array gives no names, so the row of networks drops out below. The network
  // whose alias equals mainNetworkAlias comes first: A and B, with B as the main one, read "B, A".
  const names = Array.isArray(networks) ? getOrderedNetworkNames(networks, mainNetworkAlias, networkMap) : [];
  // Rows are filtered before they are drawn, so the divider goes by the index among those that
  // remain: a location alone gets index 0 and no line above it.
  const rows = [
    { title: t('fight.networks'), value: names.join(', '), id: undefined },
    { title: t('fight.location'), value: preventTrailingOrphan(location ?? '').trim(), id: 'fight_event_location' },
  ].filter(({ value }) => value);
  if (rows.length === 0) return null;

  return (
    <>
      <SectionTitle id="fight_full_card_title" title={t('fight.fullCardInformation')} />
      <Card {...testBox('fight_full_card_information')}>
        {rows.map(({ title, value, id }, index) => (
          <Fragment key={title}>
            {index > 0 ? <SplitEvent width="100%" style={styles.split} /> : null}
            <View style={styles.row}>
              <H4 style={styles.title}>{title}</H4>
              <BodyText {...testID(id, value)} style={styles.value}>
                {value}
              </BodyText>
            </View>
          </Fragment>
        ))}
      </Card>
    </>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'baseline', flexDirection: 'row', gap: THEME_SPACE.xl, justifyContent: 'space-between' },
  title: { flexShrink: 0 },
  // A long word wraps.
  value: { flex: 1, lineHeight: 21, minWidth: 0, textAlign: 'right' },
  split: { marginHorizontal: 0, marginVertical: THEME_SPACE.lg },
});
