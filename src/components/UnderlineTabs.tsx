/*
 * Draws a strip of tabs that scrolls the selected one to the left inset. Refs to the scroll view,
 * the row inside it and the selected tab let `showSelected` measure the tab and scroll to it. This
 * happens from an effect, when the selection, the order of the ids or the inset changes, and from
 * the row's `onLayout`, when its size does. A gradient may cover the right edge, and the theme
 * supplies the colours.
 */
import { useCallback, useEffect, useId, useRef } from 'react';
import type { ComponentRef, ReactNode } from 'react';
import { ScrollView, StyleSheet, TouchableOpacity, useWindowDimensions, View } from 'react-native';
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';

import { useTheme } from '@/theme/context';
import { palette } from '@/theme/palette';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { H4 } from '@/theme/texts/texts';
import { useSectionInset } from './Section';

const FADE_WIDTH = 28;
/**
 * Holds at a font scale of 1 or less; at 1.5 a tab may be 300 wide.
 */
const MAX_TAB_WIDTH = 200;

export type UnderlineTab = { id: string; label: string; leading?: ReactNode; live?: boolean };

type Props = {
  tabs: readonly UnderlineTab[];
  selectedId: string;
  onSelect: (id: string) => void;
  /** The strip has one look; its callers name it. */
  variant?: 'pill';
  bar?: false;
  /** Fades the tabs out at the right edge. */
  fadeEdges?: boolean;
  style?: StyleProp<ViewStyle>;
  contentContainerStyle?: StyleProp<ViewStyle>;
};

/** A strip of tabs that scrolls sideways, begins where cards do and keeps the selected one in view. */
export function UnderlineTabs({ tabs, selectedId, onSelect, fadeEdges, style, contentContainerStyle }: Props) {
  const scroll = useRef<ComponentRef<typeof ScrollView>>(null);
  const strip = useRef<ComponentRef<typeof View>>(null);
  // Given only to the tab whose id is selected; if none matches, it is null and nothing scrolls.
  const selectedTab = useRef<ComponentRef<typeof TouchableOpacity>>(null);
  const isLaidOut = useRef(false);
  const styles = useThemeStyles(tableStyles);
  const inset = useSectionInset();
  // It grows with its text.
  const maxWidth = MAX_TAB_WIDTH * Math.max(1, useWindowDimensions().fontScale);

  const showSelected = useCallback(
    (animated: boolean) => {
      if (!strip.current) return;
      // Measured against the row and not the scroll view, so the result doesn't depend on how far
      // the strip has been scrolled. With an inset of 16, a tab at 300 scrolls to 284, and the
      // first one, at 16, to 0.
      selectedTab.current?.measureLayout(strip.current, (x) =>
        scroll.current?.scrollTo({ x: Math.max(0, x - inset), animated }),
      );
    },
    [inset],
  );
  // A string compares by value, so a new array with the same ids in the same order doesn't scroll
  // the strip again, while a tab added, removed or moved does.
  const order = tabs.map(({ id }) => id).join();
  useEffect(() => showSelected(true), [selectedId, order, showSelected]);

  return (
    <View style={style}>
      <ScrollView ref={scroll} horizontal showsHorizontalScrollIndicator={false} keyboardShouldPersistTaps="handled">
        <View
          ref={strip}
          style={[styles.row, { paddingHorizontal: inset }, contentContainerStyle]}
          // Also when a bold label makes way for a narrower one.
          onLayout={() => {
            // The first layout jumps to the tab without animation; later ones slide to it.
            showSelected(isLaidOut.current);
            isLaidOut.current = true;
          }}
        >
          {tabs.map(({ id, label, leading }) => {
            const selected = id === selectedId;
            return (
              <TouchableOpacity
                key={id}
                ref={selected ? selectedTab : undefined}
                role="button"
                aria-selected={selected}
                style={[styles.tab, { maxWidth }, selected && styles.tabSelected]}
                onPress={() => onSelect(id)}
              >
                {leading}
                <H4 numberOfLines={1} style={[styles.label, selected && styles.labelSelected]}>
                  {label}
                </H4>
              </TouchableOpacity>
            );
          })}
        </View>
      </ScrollView>
      {fadeEdges ? <FadedEdge /> : null}
    </View>
  );
}

function FadedEdge() {
  // Keeps the gradients of several strips apart, since the fill finds its gradient by this id.
  const id = useId();
  const { theme } = useTheme();
  // The fade runs from clear to solid in this colour, so tabs seem to vanish only if the surface
  // behind the strip has the same one.
  const color = theme.id === 'light' ? theme.backgroundAlt : theme.background;
  return (
    <View style={fade.edge}>
      <Svg width="100%" height="100%">
        <Defs>
          <LinearGradient id={id} x1="0" y1="0" x2="1" y2="0">
            <Stop offset="0" stopColor={color} stopOpacity={0} />
            <Stop offset="1" stopColor={color} stopOpacity={1} />
          </LinearGradient>
        </Defs>
        <Rect width="100%" height="100%" fill={`url(#${id})`} />
      </Svg>
    </View>
  );
}

/**
 * The edge lies over the tabs, so it must let presses through to them.
 */
const fade = StyleSheet.create({
  edge: { position: 'absolute', right: 0, top: 0, bottom: 0, width: FADE_WIDTH, pointerEvents: 'none' },
});

/**
 * Keyed by theme id. A theme without an entry gets the half-clear white that `tabSelected` falls
 * back to.
 */
const BORDERS: Partial<Record<string, string>> = { light: palette.grayscale[400], dark: palette.grayscale[500] };

/**
 * Unselected tabs carry a transparent border, so that selecting one doesn't add the border's width
 * to it. Where a theme has no `newsFilterPills`, both states share one text colour and differ by
 * opacity and weight.
 */
const tableStyles = createThemeStyles(({ id, color, newsFilterPills, space, radius }) =>
  StyleSheet.create({
    row: { flexDirection: 'row', paddingVertical: space.sm, gap: 6 },
    tab: {
      alignItems: 'center',
      flexDirection: 'row',
      gap: 5,
      paddingVertical: 5,
      paddingHorizontal: 10,
      borderRadius: radius.lg,
      borderWidth: 1,
      borderColor: 'transparent',
      backgroundColor: 'transparent',
    },
    tabSelected: { borderColor: BORDERS[id] ?? 'rgba(255, 255, 255, 0.5)' },
    label: {
      fontSize: 15,
      fontWeight: '500',
      lineHeight: 18,
      color: newsFilterPills?.inactiveText ?? color,
      opacity: newsFilterPills ? 0.75 : 0.55,
    },
    labelSelected: { color: newsFilterPills?.activeText ?? color, opacity: 1, fontWeight: '700' },
  }),
);
