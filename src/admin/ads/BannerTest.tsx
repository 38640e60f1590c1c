/*
 * Frames a banner with its last event, its last error and two buttons. The banner and the reports
 * belong to the calling card; only the count of redraws is kept here.
 */
import { useState, type PropsWithChildren } from 'react';
import { StyleSheet, View } from 'react-native';
import { ButtonTitle } from '@/components/buttons';
import { ReadOut } from './ReadOut';
import type { useBannerReports } from './useBannerReports';

type BannerTestProps = PropsWithChildren<{
  reports: ReturnType<typeof useBannerReports>;
  height: number;
  onReset: () => void;
}>;

/** A banner, which can be asked for anew, and what it reports. */
export function BannerTest({ reports: { event, error }, height, onReset, children }: BannerTestProps) {
  // Used as the key of the frame: going from 0 to 1 makes React drop the old banner and mount a
  // new one.
  const [count, setCount] = useState(0);
  return (
    <>
      <ReadOut title={`Event: ${event?.name ?? ''}`} text={event?.info} />
      <ReadOut title="Error:" text={error} />
      <View key={count} style={[styles.banner, { height }]}>
        {children}
      </View>
      <ButtonTitle alt title="Rerender banner" onPress={() => setCount(count + 1)} />
      <ButtonTitle title="Reset" onPress={onReset} />
    </>
  );
}

const styles = StyleSheet.create({ banner: { overflow: 'hidden' } });
