import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Input } from './Input';

/** One line of what nobody should correct, an address or a code; the return key sends it. */
export const LineInput = (props: ComponentProps<typeof Input>) => (
  <Input autoCapitalize="none" autoCorrect={false} returnKeyType="send" style={styles.line} {...props} />
);

/** An e-mail address, which the device may fill in. */
export const EmailInput = (props: ComponentProps<typeof Input>) => (
  <LineInput keyboardType="email-address" autoComplete="email" textContentType="emailAddress" {...props} />
);

const styles = StyleSheet.create({ line: { flex: undefined, height: 52 } });
