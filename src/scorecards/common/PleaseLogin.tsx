import { ScrollView, StyleSheet, View } from 'react-native';
import { SignInButton } from '@/account/SignInButton';
import { Card } from '@/components/Card';
import { Image } from '@/components/images';
import { SafeAreaBottomInset } from '@/components/SafeAreaInsets';
import { Styles, testBox } from '@/theme';
import { assets } from '@/theme/assets';
import { THEME_RADIUS, THEME_SPACE } from '@/theme/palette';
import { H3 } from '@/theme/texts';

/** In place of scorecards, which need an account. */
export function PleaseLogin({ text }: { text: string }) {
  return (
    <>
      <ScrollView style={Styles.flex}>
        <Card {...testBox('please_login', text)} cardTop style={styles.card}>
          <H3 style={styles.text}>{text}</H3>
          <View style={styles.picture}>
            <Image source={assets.Scorecard} contentFit="cover" style={styles.fill} />
            <View style={styles.veil} />
          </View>
        </Card>
      </ScrollView>
      <Card>
        <SignInButton />
      </Card>
      <SafeAreaBottomInset />
    </>
  );
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', gap: THEME_SPACE.xxl },
  text: { textAlign: 'center' },
  picture: { width: 190, height: 420, borderRadius: THEME_RADIUS.xl, overflow: 'hidden' },
  fill: { width: '100%', height: '100%' },
  veil: { position: 'absolute', left: 0, right: 0, top: '50%', bottom: 0, backgroundColor: '#FFFFFF', opacity: 0.9 },
});
