/*
 * Draws a card for another app, with two links around a description: the picture with its titles,
 * and a store badge. Both call the same handler, which logs the tap and opens the store page. The
 * platform picks the badge and the address by the same test, so the two agree: the App Store on
 * iOS, Google Play everywhere else.
 */
import { Pressable, StyleSheet, View } from 'react-native';
import { Card } from '@/components/Card';
import { Image } from '@/components/images';
import { analytics } from '@/core/analytics';
import { useTranslate } from '@/core/shared/text';
import { openURL } from '@/platform/linking';
import { os } from '@/platform/os';
import { settings } from '@/platform/settings';
import { testBox, testID } from '@/theme';
import { assets, icons } from '@/theme/assets';
import { BodyText, H2, SmallText } from '@/theme/texts';

/**
 * Each press logs two `menu_tap` events under different titles, so a total of that event counts
 * this card twice. Both are sent before the store opens, and therefore also when opening fails,
 * which is swallowed.
 */
function openStore() {
  analytics.log('menu_tap', { title: 'download_strovik' });
  analytics.log('menu_tap', { title: 'app_adzone' });
  void openURL(os === 'ios' ? settings.strovikIosUrl : settings.strovikPlayUrl).catch(() => {});
}

/**
 * Gives false while nothing is pressed, which React Native ignores as a style. It can thus serve
 * alone, as on the badge, or inside an array, as on the heading. It reads `styles` from further
 * down, which works because it first runs when the card is drawn.
 */
const faded = ({ pressed }: { pressed: boolean }) => pressed && styles.pressed;

/** Our other app. */
export function StrovikCard() {
  const t = useTranslate();
  return (
    <Card {...testBox('menu_strovik')} style={styles.card}>
      <Pressable role="link" onPress={openStore} style={(state) => [styles.link, faded(state)]}>
        <View style={styles.head}>
          <Image source={assets.Strovik} style={styles.picture} />
          <View style={styles.titles}>
            <H2 numberOfLines={1} adjustsFontSizeToFit style={styles.title}>
              {t('menu.strovik')}
            </H2>
            <SmallText numberOfLines={2} style={styles.subtitle}>
              {t('menu.strovik.sub')}
            </SmallText>
          </View>
        </View>
      </Pressable>
      <BodyText>{t('menu.strovik.description')}</BodyText>
      <Pressable
        {...testID('menu_strovik_store', t('menu.strovik.accessibility.label'))}
        accessibilityHint={t('menu.strovik.accessibility.hint')}
        role="link"
        onPress={openStore}
        style={faded}
      >
        {os === 'ios' ? (
          <icons.DownloadOnTheAppStoreBadge width={118} height={40} />
        ) : (
          <icons.DownloadOnTheGooglePlayBadge width={133} height={40} />
        )}
      </Pressable>
    </Card>
  );
}

/**
 * `flexShrink` with a `minWidth` of 0 lets long titles narrow beside the picture instead of
 * running out of the card.
 */
const styles = StyleSheet.create({
  card: { alignItems: 'flex-start', gap: 16 },
  link: { maxWidth: '100%' },
  pressed: { opacity: 0.8 },
  head: { alignItems: 'center', flexDirection: 'row', gap: 16 },
  picture: { borderRadius: 12, height: 56, width: 56 },
  titles: { flexShrink: 1, minWidth: 0 },
  title: { textAlign: 'left' },
  subtitle: { opacity: 0.6 },
});
