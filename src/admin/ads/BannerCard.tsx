/*
 * Lets an administrator try a banner of fixed sizes. Each field writes its change into the stored
 * ad test, and the banner is drawn from the resulting `values`, while its events go to the reports
 * shown around it.
 */
import { StyleSheet } from 'react-native';
import { AdBanner } from '@/platform/AdBanner';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';
import { Field } from '../cards/Field';
import { CardColumn } from '../cards/CardColumn';
import { bannerTest, readHeight, readSizes, useAdTest } from './adTest';
import { BannerTest } from './BannerTest';
import { useBannerReports } from './useBannerReports';

export function BannerCard() {
  const { values, change, reset } = useAdTest(bannerTest);
  // Held by the card itself, since the children of a collapsed card are not rendered and would
  // lose their state.
  const reports = useBannerReports();
  // `validSizes` stays the text that was typed and is split only for the banner, so a comma just
  // typed isn't lost from the field.
  const { unitId, size, validSizes, height } = values;
  return (
    <CardWithCollapsed title="Banner">
      <CardColumn>
        <Field placeholder="Ad Unit ID" value={unitId} onChangeText={(text) => change({ unitId: text })} />
        <Field placeholder="Size" value={size} onChangeText={(text) => change({ size: text })} />
        <Field
          placeholder={'Valid Ad Sizes (Split ",")'}
          value={validSizes}
          onChangeText={(text) => change({ validSizes: text })}
        />
        <Field
          placeholder="Height"
          inputMode="numeric"
          value={String(height)}
          onChangeText={(text) => change({ height: readHeight(text) })}
        />
        <BannerTest reports={reports} height={height} onReset={reset}>
          <AdBanner
            {...reports.handlers}
            adUnitID={unitId}
            adSize={size}
            validAdSizes={readSizes(validSizes)}
            style={StyleSheet.absoluteFill}
          />
        </BannerTest>
      </CardColumn>
    </CardWithCollapsed>
  );
}
