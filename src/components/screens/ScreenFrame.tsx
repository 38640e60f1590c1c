import { useIsFocused } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/platform/Inert';

/** A screen under another one stays as it was, but takes no touch and no focus and isn't read out. */
export function ScreenFrame({ children }: { children: ReactElement }) {
  return (
    <Inert inert={!useIsFocused()} style={styles.fill}>
      {children}
    </Inert>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
