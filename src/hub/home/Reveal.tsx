import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/platform/Inert';

/** Keeps a section mounted, so that it loads, and takes no room before its turn. */
export function Reveal({ visible, children }: { visible: boolean; children: ReactNode }) {
  return (
    <Inert inert={!visible} style={!visible && styles.unseen}>
      {children}
    </Inert>
  );
}

const styles = StyleSheet.create({ unseen: { height: 0, overflow: 'hidden' } });
