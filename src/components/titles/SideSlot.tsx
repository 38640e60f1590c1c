import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { Inert } from '@/platform/Inert';

type Props = { children: ReactNode; otherSide: ReactNode };

/** A slot's content. An empty slot takes the width of the other side, so that the title stays in the middle. */
export function SideSlot({ children, otherSide }: Props) {
  return children ? (
    children
  ) : (
    <Inert inert style={styles.unseen}>
      {otherSide}
    </Inert>
  );
}

const styles = StyleSheet.create({ unseen: { opacity: 0, height: 0, maxHeight: 0, overflow: 'hidden' } });
