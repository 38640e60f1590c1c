/*
 * Shows the account's notice about the send lock with the wording for comments, a little below
 * what precedes it.
 */
import { StyleSheet, View } from 'react-native';
import { SendLock as Notice } from '@/account/SendLock';
import { THEME_SPACE } from '@/theme/palette';

export const SendLock = () => (
  <View style={styles.notice}>
    <Notice textKey="comments.sendLock" />
  </View>
);

const styles = StyleSheet.create({ notice: { marginTop: THEME_SPACE.md } });
