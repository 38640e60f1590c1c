/*
 * Fills a modal with a sponsor's ad under a title and a round close button. The frame below
 * reports its loading, which together with a timer decides when the button works. A press on the
 * button only calls onClose; taking the page off the screen is left to the parent.
 */
import { useEffect, useState } from 'react';
import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { buttons } from '@/components/buttons';
import { Modal } from '@/components/Modal';
import { SafeAreaBottomInset, SafeAreaTopInset } from '@/components/SafeAreaInsets';
import { analytics } from '@/core/analytics';
import { useBackHandler } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { second } from '@/core/times';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { H1 } from '@/theme/texts';
import { AdFrame } from './AdFrame';

/** A page that is still loading then may be closed all the same. */
const PATIENCE = 5 * second;

type AdInterstitialFrameProps = {
  /** For a window that is higher than wide, and for any other. */
  scriptSrc: string;
  scriptSrcHorizontal: string;
  title?: string;
  titleNumberOfLines?: number;
  onClose: () => void;
};

/** A sponsor's page over everything; only its button closes it. */
export function AdInterstitialFrame({
  scriptSrc,
  scriptSrcHorizontal,
  title = 'Exclusive offer of OUR SPONSOR',
  titleNumberOfLines = 1,
  onClose,
}: AdInterstitialFrameProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Turning a window of 400 by 800 to 800 by 400 switches to scriptSrcHorizontal, and AdFrame then
  // builds a new page. A square window takes the horizontal one too.
  const { width, height } = useWindowDimensions();
  const [isLoading, setLoading] = useState(true);
  // The button is disabled while the page loads and isn't late: one loaded after 2 seconds can be
  // closed then, one that never loads after 5. Once late, loading again no longer disables it.
  const [isLate, setLate] = useState(false);
  // Runs from mounting, not from the start of a load, so a new script doesn't restart it.
  useEffect(() => {
    const timer = setTimeout(() => setLate(true), PATIENCE);
    return () => clearTimeout(timer);
  }, []);
  // Answers the back press without closing anything.
  useBackHandler(() => true);

  return (
    <Modal>
      <View {...testBox('sponsor_page', title)} style={styles.window}>
        <SafeAreaTopInset />
        <View style={styles.head}>
          <H1 numberOfLines={titleNumberOfLines} adjustsFontSizeToFit style={styles.title}>
            {title}
          </H1>
          <buttons.ButtonRound
            {...testID('sponsor_close', t('chat.action.close'))}
            alt
            disabled={isLoading && !isLate}
            sizeButton={27}
            hitSlop={10}
            Icon={icons.Check}
            icon={CHECK}
            onPress={onClose}
          />
        </View>
        <AdFrame
          scriptSrc={height > width ? scriptSrc : scriptSrcHorizontal}
          title={title}
          onLoading={setLoading}
          onPress={() => analytics.log('partner_interstitial_tap')}
        />
        <SafeAreaBottomInset />
      </View>
    </Modal>
  );
}

/**
 * Outside the component, so the button gets the same object at each render.
 */
const CHECK = { widthIcon: 14, heightIcon: 10 };

const themeStyles = createThemeStyles(({ background }) =>
  StyleSheet.create({
    window: { width: '100%', height: '100%', backgroundColor: background },
    head: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingHorizontal: 16, paddingVertical: 12 },
    title: { flex: 1, textTransform: 'uppercase' },
  }),
);
