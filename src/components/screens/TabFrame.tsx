import { useRoute, type NavigationState } from '@react-navigation/native';
import { createContext, useContext, type ReactElement, type ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { Inert } from '@/platform/Inert';

const ChosenTab = createContext<string | undefined>(undefined);

/**
 * The `layout` of every navigator with tabs: it knows the chosen one. `useNavigationState` misses a tab that
 * another screen names in its params: it asks before that state is kept.
 */
export const tabsLayout = ({ state, children }: { state: NavigationState; children: ReactNode }) => (
  <ChosenTab value={state.routes[state.index]?.key}>{children}</ChosenTab>
);

/** Whether the tab that the caller is in is the chosen one, be there a screen over the tabs or not; true outside of tabs. */
export function useIsChosenTab(): boolean {
  const { key } = useRoute();
  const chosen = useContext(ChosenTab);
  return chosen === undefined || chosen === key;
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
