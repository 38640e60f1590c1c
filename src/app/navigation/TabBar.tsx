/*
 * Draws the row of tabs and turns a press into navigation. The tabs come from the shared list,
 * less those whose admin flag is off, and the navigator's state tells which one is in front. A
 * press is logged first, then offered to the tab's `tabPress` listener if the tab has an answer to
 * a second press, and ends in a navigate unless that listener prevented it.
 */
import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { atom, useAtomValue } from 'jotai';
import { useEffect } from 'react';
import { View } from 'react-native';
import { adminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { logLine } from '@/core/crashLog';
import { isTabletState, MAX_WIDTH_TAB_ITEM, TAB_ITEM_HEIGHT } from '@/core/shared/layout';
import { useTranslate } from '@/core/shared/text';
import { createThemeStyles, testBox, testID, useTheme, useThemeStyles } from '@/theme';
import { TabItem, tabletItemStyle } from './TabItem';
import { tabs, type Tab } from './tabs';
import { usePreparedTabs } from './usePreparedTabs';

/**
 * A tab without a flag is always shown; the others come and go as their flag changes, since the
 * atom reads it through `get`.
 */
const shownTabs = atom((get) => tabs.filter(({ flag }) => !flag || get(adminKeySelector(flag))));

const MIN_BOTTOM = 20;

export function TabBar({ state, insets, navigation }: Pick<BottomTabBarProps, 'state' | 'insets' | 'navigation'>) {
  const t = useTranslate();
  const { theme } = useTheme();
  const styles = useThemeStyles(stylesTable);
  const isTablet = useAtomValue(isTabletState);
  const shown = useAtomValue(shownTabs);
  // Gets the shown tabs only, so a tab hidden by its flag isn't drawn ahead of time.
  usePreparedTabs(navigation, shown);
  const focused = state.routes[state.index]?.name;
  // An inset of 34 stays 34, while a screen without one still gets 20. On a phone this is added to
  // the bar's height as padding; on a tablet it is the gap below the floating bar.
  const bottom = Math.max(insets.bottom, MIN_BOTTOM);
  // A theme without an `activeColor` marks the tab in front with its primary colour.
  const { color, activeColor = theme.primary, inactiveOpacity } = theme.tabBar.icon;

  useEffect(() => {
    logLine(`TabBar ${focused}`);
  }, [focused]);

  const open = ({ route, name, pressedAgain }: Tab) => {
    analytics.log('tab_tap', { tab: name });
    if (pressedAgain) {
      const target = state.routes.find((item) => item.name === route)?.key;
      // The target key limits the event to this tab's own listeners. A custom bar has to emit it,
      // as the navigator sends no `tabPress` by itself.
      const event = navigation.emit({ type: 'tabPress', target, canPreventDefault: true });
      // The listener has set new params on the open tab, so there is nowhere left to go.
      if (event.defaultPrevented) return;
    }
    navigation.navigate(route);
  };

  return (
    <View
      {...testBox('tab_bar')}
      role="tablist"
      style={[
        styles.bar,
        isTablet
          ? [styles.floating, { bottom, paddingBottom: MIN_BOTTOM, height: TAB_ITEM_HEIGHT }]
          : { height: TAB_ITEM_HEIGHT + bottom, paddingBottom: bottom },
      ]}
    >
      {shown.map((tab) => {
        const isFocused = tab.route === focused;
        // The colour themes tell the tabs apart by opacity, the others by icon and colour.
        const isFaded = inactiveOpacity !== undefined;
        return (
          <TabItem
            key={tab.route}
            Icon={!isFaded && isFocused && tab.FocusedIcon ? tab.FocusedIcon : tab.Icon}
            color={isFaded || isFocused ? activeColor : color}
            opacity={isFaded && !isFocused ? inactiveOpacity : 1}
            sizeIcon={tab.sizeIcon}
            label={t(`tabs.${tab.name}`)}
            aria-selected={isFocused}
            style={isTablet ? tabletItemStyle : undefined}
            onPress={() => open(tab)}
            {...testID(`tab_bar_${tab.name}`, t(`tabs.${tab.name}`))}
          >
            {tab.Badge ? <tab.Badge size={20} style={styles.badge} /> : null}
          </TabItem>
        );
      })}
    </View>
  );
}

const stylesTable = createThemeStyles(
  (theme) =>
    ({
      bar: { flexDirection: 'row', alignItems: 'center', width: '100%', backgroundColor: theme.backgroundAlt },
      badge: { position: 'absolute', top: -10, right: -10, bottom: undefined, zIndex: 1 },
      floating: {
        position: 'absolute',
        alignSelf: 'center',
        maxWidth: tabs.length * MAX_WIDTH_TAB_ITEM,
        borderRadius: theme.radius.xl,
        boxShadow: '0 4px 20px rgba(0, 0, 0, 0.22)',
      },
    }) as const,
);
