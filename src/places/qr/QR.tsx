/*
 * Shows a QR code of a configured link, with the logo over its middle and configured texts below.
 * The code can also be pressed, which opens the same link on this device. All sizes derive from
 * one `frame` length, so the code, the logo and the white square around them keep their
 * proportions on every window.
 */
import { useEffect, useState } from 'react';
import { Pressable, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import QRCode from 'react-native-qrcode-svg';
import { Card } from '@/components/Card';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Title } from '@/components/titles';
import { analytics } from '@/core/analytics';
import { Image } from '@/components/images';
import { logError } from '@/core/crashLog';
import { useConfigString, useGoBack } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { openURL } from '@/platform/linking';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { assets } from '@/theme/assets';
import { BodyText, H1 } from '@/theme/texts';

/** On a tablet the code still fits its card and the screen. */
const WIDEST = 768;

/** Bar owners scan it to register their bar. */
export function QR() {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // While this is empty no code is drawn and the press is disabled; the logo and the texts still
  // show.
  const link = useConfigString('link');
  const description = useConfigString('description');
  const thankYou = useConfigString('thankYou');
  // Turns true at the first layout of the pressable area and stays so: the code is drawn only
  // after that, the logo from the start.
  const [isLaidOut, setLaidOut] = useState(false);
  const { width, height } = useWindowDimensions();
  // A window of 400 by 800 gives a frame of 340, a code of 272 and a logo of 85. The logo thus
  // covers about a tenth of the code's area, which the highest error correction level, `H`, can
  // make up for.
  const frame = 0.85 * Math.min(width, height, WIDEST);

  useGoBack();
  // The empty list logs the screen once per mount, not at each render.
  useEffect(() => analytics.log('spread_the_word_shown'), []);

  return (
    <View {...testBox('spread_the_word')} style={styles.screen}>
      <Title title="SPREAD THE WORD" />
      <ScrollView testID="spread_the_word_scroll">
        <Card cardTop style={styles.card}>
          <View style={[styles.frame, { width: frame, height: frame }]}>
            <Pressable
              {...testID('spread_the_word_qr', t('qr.scanRegisterBar'))}
              role="link"
              disabled={!link}
              onLayout={() => setLaidOut(true)}
              onPress={() => void openURL(link).catch(() => {})}
              style={styles.code}
            >
              {isLaidOut && link ? (
                // The logo hides some of it.
                <QRCode value={link} size={0.8 * frame} ecl="H" onError={logError} />
              ) : null}
              {/* Alone it can still be pressed, when a link is too long for a code. */}
              <Image source={assets.Logo} style={[styles.logo, { width: 0.25 * frame, height: 0.25 * frame }]} />
            </Pressable>
          </View>
          {/* The code says it. */}
          <H1 aria-hidden style={styles.heading}>
            {t('qr.scanRegisterBar')}
          </H1>
          <BodyText {...testID('spread_the_word_description', description)} style={styles.text}>
            {description}
          </BodyText>
        </Card>
        <Card {...testBox('spread_the_word_thank_you', thankYou)} cardBottom style={styles.thanks}>
          <BodyText style={styles.text}>{thankYou}</BodyText>
        </Card>
        <SafeAreaBottomInset />
      </ScrollView>
    </View>
  );
}

/**
 * The frame and the logo stay white in every theme, because scanners need a dark code on a light
 * ground. The logo is positioned absolutely so that it lies over the code instead of beside it.
 */
const themeStyles = createThemeStyles(({ background, qr, radius, space }, { h1 }) =>
  StyleSheet.create({
    screen: { flex: 1, backgroundColor: background },
    card: { alignItems: 'center', gap: space.xl },
    frame: {
      alignItems: 'center',
      justifyContent: 'center',
      borderWidth: 1,
      borderRadius: radius.lg,
      borderColor: qr.border,
      backgroundColor: '#fff',
    },
    code: { width: '100%', height: '100%', alignItems: 'center', justifyContent: 'center' },
    logo: { position: 'absolute', backgroundColor: '#fff' },
    heading: { lineHeight: h1.fontSize + 1, textAlign: 'center', textTransform: 'uppercase' },
    text: { textAlign: 'center' },
    thanks: { backgroundColor: 'transparent', opacity: 0.5 },
  }),
);
