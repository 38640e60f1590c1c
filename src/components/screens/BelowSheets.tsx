import { atom, useAtomValue, useSetAtom } from 'jotai';
import { useEffect, useLayoutEffect, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/platform/Inert';

type Sheet = {
  /** Leads back to what opened it. */
  returnFocus: () => void;
};

const sheetState = atom<Sheet | null>(null);

/** While its caller is there, neither keyboards nor screen readers get to what lies below. */
export function useSheetAbove(returnFocus: Sheet['returnFocus']): void {
  const setSheet = useSetAtom(sheetState);
  useLayoutEffect(() => {
    setSheet({ returnFocus });
    return () => setSheet(null);
  }, [setSheet, returnFocus]);
}

/** The screens, over which a sheet may open. */
export function BelowSheets({ children }: { children: ReactNode }) {
  const sheet = useAtomValue(sheetState);
  // As soon as it can be reached again.
  useEffect(() => sheet?.returnFocus, [sheet]);
  return (
    <Inert inert={sheet !== null} style={styles.fill}>
      {children}
    </Inert>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
