/*
 * Shows a sponsor's script inside an inline page, with dots over it while it loads. The loading
 * state is kept here for the dots and passed up to the parent; addresses that leave the page go to
 * openOutside.
 */
import { useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ProcessingDots } from '@/components/processing';
import { openOutside } from '@/core/utils/openOutside';
import { InlinePage } from '@/platform/InlinePage';
import { getAdFramePageHTML } from './getAdFramePageHTML';

type AdFrameProps = {
  scriptSrc: string;
  title: string;
  onLoading: (isLoading: boolean) => void;
  onPress: () => void;
};

/** A sponsor's ad, drawn by the sponsor's script. */
export function AdFrame({ scriptSrc, title, onLoading, onPress }: AdFrameProps) {
  // The parent isn't told of this first true, so it has to start from true itself.
  const [isLoading, setLoading] = useState(true);
  const html = useMemo(() => getAdFramePageHTML({ scriptSrc }), [scriptSrc]);
  const changeLoading = (next: boolean) => {
    setLoading(next);
    onLoading(next);
  };
  return (
    <View style={styles.frame}>
      <InlinePage
        html={html}
        title={title}
        onLoading={changeLoading}
        onPress={onPress}
        onLeave={openOutside}
        style={styles.frame}
      />
      {isLoading ? (
        <View style={styles.loading}>
          <ProcessingDots />
        </View>
      ) : null}
    </View>
  );
}

/**
 * Without pointer events, the dots let presses through to the page below.
 */
const styles = StyleSheet.create({
  frame: { flex: 1, width: '100%' },
  loading: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', pointerEvents: 'none' },
});
