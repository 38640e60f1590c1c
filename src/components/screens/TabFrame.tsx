import { useNavigationState, useRoute } from '@react-navigation/native';
import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/platform/Inert';

/** Whether the tab that the caller is in is the chosen one, be there a screen over the tabs or not. */
export function useIsChosenTab(): boolean {
  const { key } = useRoute();
  return useNavigationState(({ routes, index }) => routes[index]?.key === key);
}

/** A tab behind another one stays as it was, but isn't drawn, takes no touch and isn't read out. */
export function TabFrame({ children }: { children: ReactElement }) {
  const isChosen = useIsChosenTab();
  return (
    <Inert inert={!isChosen} isCovered={!isChosen} style={styles.fill}>
      {children}
    </Inert>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
