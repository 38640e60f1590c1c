import { useEffect, useRef, useState, type ReactNode, type Ref } from 'react';
import { Dimensions, StyleSheet, View } from 'react-native';
import type { EventEmitter } from '@/core/hooks/createEventEmitter';
import { Inert } from '@/platform/Inert';

export type Turn = {
  /** It is the section's turn. */
  isDue: boolean;
  /** So is that of the next ones. */
  isPassed: boolean;
  /** What it shows is still to come. */
  isAwaited?: boolean;
  /** Nobody reads the page now, or somebody wants to see it anew. */
  mayMove: boolean;
  scrolled: EventEmitter;
};

type Place = React.ComponentRef<typeof View>;
type RevealProps = { isShown: boolean; place: Ref<Place> };

/**
 * Whether a section is shown. One that misses its turn comes once its place is out of sight, so that nothing moves that
 * somebody reads.
 */
export function useTurn({ isDue, isPassed, isAwaited = false, mayMove, scrolled }: Turn): RevealProps {
  const [isLate, setLate] = useState(false);
  const place = useRef<Place>(null);
  const isHeld = isPassed && (isAwaited || (isLate && !mayMove));
  if (isHeld !== isLate) setLate(isHeld);

  const isReady = isHeld && !isAwaited;
  useEffect(() => {
    if (!isReady) return undefined;
    const look = () =>
      place.current?.measureInWindow((_, y) => {
        if (y < 0 || y > Dimensions.get('window').height) setLate(false);
      });
    look();
    const listener = scrolled.addListener(look);
    return () => listener.remove();
  }, [isReady, scrolled]);
  return { isShown: isDue && !isHeld, place };
}

/** Keeps a section mounted, so that it loads, and takes no room before it is shown. */
export function Reveal({ isShown, place, children }: RevealProps & { children: ReactNode }) {
  return (
    <Inert inert={!isShown} style={!isShown && styles.unseen}>
      <View ref={place} collapsable={false} />
      {children}
    </Inert>
  );
}

/** A section that comes in its turn. */
export const InTurn = ({ children, ...turn }: Turn & { children: ReactNode }) => (
  <Reveal {...useTurn(turn)}>{children}</Reveal>
);

const styles = StyleSheet.create({ unseen: { height: 0, overflow: 'hidden' } });
