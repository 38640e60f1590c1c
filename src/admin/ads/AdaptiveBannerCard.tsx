/*
 * Lets an administrator try an adaptive banner with a unit id and a height of their own. What is
 * typed goes through the stored ad test and comes back as `values`, which feed the fields and the
 * banner alike.
 */
import { StyleSheet } from 'react-native';
import { AdBannerAdaptive } from '@/platform/AdBannerAdaptive';
import { CardColumn } from '../cards/CardColumn';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';
import { Field } from '../cards/Field';
import { adaptiveBannerTest, readHeight, useAdTest } from './adTest';
import { BannerTest } from './BannerTest';
import { useBannerReports } from './useBannerReports';

export function AdaptiveBannerCard() {
  const { values, change, reset } = useAdTest(adaptiveBannerTest);
  const reports = useBannerReports();
  // Emptying a field brings its default back: '' is read as a height of 60, and an empty unit id
  // is replaced when the values are worked out.
  const { unitId, height } = values;
  return (
    <CardWithCollapsed title="Adaptive Banner">
      <CardColumn>
        <Field placeholder="Ad Unit ID" value={unitId} onChangeText={(text) => change({ unitId: text })} />
        <Field
          placeholder="Height"
          inputMode="numeric"
          value={String(height)}
          onChangeText={(text) => change({ height: readHeight(text) })}
        />
        <BannerTest reports={reports} height={height} onReset={reset}>
          <AdBannerAdaptive
            {...reports.handlers}
            adUnitID={unitId}
            maxHeight={height}
            style={StyleSheet.absoluteFill}
          />
        </BannerTest>
      </CardColumn>
    </CardWithCollapsed>
  );
}
