import { useIsFocused } from '@react-navigation/native';
import { useEffect, useState, type ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { second } from '@/core/times';
import { Inert } from '@/platform/Inert';

/** By then the screen that opened over another one has covered it. */
const TRANSITION = second;

/** A screen under another one stays as it was, but takes no touch and no focus and isn't read out. */
export function ScreenFrame({ children }: { children: ReactElement }) {
  const isFocused = useIsFocused();
  const [isCovered, setCovered] = useState(false);
  if (isFocused && isCovered) setCovered(false);
  useEffect(() => {
    if (isFocused) return undefined;
    const timer = setTimeout(() => setCovered(true), TRANSITION);
    return () => clearTimeout(timer);
  }, [isFocused]);
  return (
    <Inert inert={!isFocused} isCovered={isCovered} style={styles.fill}>
      {children}
    </Inert>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
