/*
 * Ends a bout with a line and, when both boxers can be identified, hangs a tab below it that opens
 * a table of their figures. Nothing is loaded until the tab is first pressed, because the panel
 * with its queries is mounted only by unfolding. Loaded boxers then stay cached under a shared key
 * prefix, so closing and reopening needs no new request until the card itself goes. Values that
 * are absent or unreadable all end as the same placeholder.
 */
import { useState } from 'react';
import { Pressable, StyleSheet, useWindowDimensions, View } from 'react-native';
import { BoxerInfoValues, type BoxerInfoKey } from '@/boxers/boxerInfo';
import { useAccordionExpand } from '@/components/Accordion';
import { ProcessingDots } from '@/components/processing';
import { useAdminApiMode } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useQueryItem } from '@/core/hooks';
import { useTranslate } from '@/core/shared/text';
import { api } from '@/services/api';
import type { BoxerAttributes, BoxerEvent } from '@/services/records';
import { createThemeStyles, testBox, testID, useThemeStyles } from '@/theme';
import { SmallText } from '@/theme/texts';
import { getBoxerKey } from './cardBoxers';
import { secondaryOpacity } from './secondaryOpacity';
import { Unfold } from './Unfold';

/** Begins the key of every boxer loaded for a comparison; the card forgets them when it goes. */
export const UNDERCARD_TAPE_QUERY_KEY = 'undercard-tape-boxer';

/**
 * Value compares its text with this constant to dim it, so every absent figure has to come out as
 * exactly this string.
 */
const MISSING = 'N/A';

/**
 * Each entry is both a translation key and the name of a formatter in BoxerInfoValues, and the
 * order here is the order on screen.
 */
const ROWS = [
  'boxerProfile.info.alias',
  'boxerProfile.info.age',
  'boxerProfile.info.height(cm/in)',
  'boxerProfile.info.reach(cm/in)',
  'boxerProfile.info.stance',
  'boxerProfile.info.nationality',
  'boxerProfile.info.hometown',
] as const satisfies readonly BoxerInfoKey[];

/**
 * Gives a trimmed figure or the placeholder: " 180 " becomes "180", while "", "-" and a boxer that
 * has no data become "N/A". A formatter that throws on an incomplete record costs only its own
 * cell and not the whole panel.
 */
export function formatTapeValue(row: BoxerInfoKey, boxer: BoxerEvent | undefined): string {
  try {
    const value = boxer && BoxerInfoValues[row](boxer.attributes).trim();
    return !value || value === '-' ? MISSING : value;
  } catch {
    return MISSING;
  }
}

function useTapeBoxer(boxer: BoxerAttributes | undefined) {
  const { stage, vultr, local } = useAdminApiMode();
  const id = getBoxerKey(boxer);
  // The API modes are part of the key, so switching one loads the boxer again instead of showing
  // data from another source. The infinite times keep the entry fresh and held even while no panel
  // uses it.
  const { data, isLoading } = useQueryItem([UNDERCARD_TAPE_QUERY_KEY, id, stage, vultr, local], {
    // The empty fallback only satisfies the type: the query is disabled while the id is undefined.
    getFetch: ({ signal }) => api.boxersId(id ?? '', { stage, vultr, local, abortController: { signal } }),
    enabled: id !== undefined,
    staleTime: Infinity,
    gcTime: Infinity,
  });
  return { data, isLoading };
}

type Boxers = { boxer1?: BoxerAttributes; boxer2?: BoxerAttributes };
type TaleOfTheTapeProps = Boxers & { fighter1: string; fighter2: string; isLast?: boolean };

/** Ends a bout with a line, and compares its boxers when both are known. */
export function UndercardTaleOfTheTape({ isLast = false, ...props }: TaleOfTheTapeProps) {
  const styles = useThemeStyles(themeStyles);
  // One unidentified boxer is enough to rule out the comparison. The plain line then only
  // separates bouts, so the last one goes without it.
  if (getBoxerKey(props.boxer1) && getBoxerKey(props.boxer2)) return <Comparison {...props} />;
  return isLast ? null : <View {...testBox('undercard_tale_of_the_tape')} style={[styles.line, styles.plainLine]} />;
}

function Comparison({ fighter1, fighter2, boxer1, boxer2 }: TaleOfTheTapeProps) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Optional because a card with a single bout has no accordion around it.
  const expandCard = useAccordionExpand();
  const [isOpen, setOpen] = useState(false);

  const toggle = () => {
    // Computed once, so that the expansion, the new state and the logged value agree.
    const more = !isOpen;
    // The panel would grow below the edge of a folded card.
    if (more) expandCard?.();
    setOpen(more);
    analytics.log('tale_of_the_tape', { title: `${fighter1} vs ${fighter2}`, more });
  };

  // The panel stands before the line and the tab, so opening it pushes both down and the tab stays
  // at the lower edge.
  return (
    <View {...testBox('undercard_tale_of_the_tape')} style={styles.block}>
      <Unfold open={isOpen}>
        <Panel boxer1={boxer1} boxer2={boxer2} />
      </Unfold>
      <View style={styles.line} />
      <Pressable
        {...testID('undercard_tale_of_the_tape_tab', t(isOpen ? 'boxersCompareTable.hide' : 'boxersCompareTable.show'))}
        accessibilityRole="button"
        aria-expanded={isOpen}
        hitSlop={8}
        onPress={toggle}
        style={({ pressed }) => [styles.tab, pressed && styles.pressed]}
      >
        <SmallText numberOfLines={1} style={styles.tabTitle}>
          {t(isOpen ? 'boxersCompareTable.hide' : 'boxersCompareTable.show')}
        </SmallText>
      </Pressable>
    </View>
  );
}

function Panel({ boxer1, boxer2 }: Boxers) {
  const t = useTranslate();
  const styles = useThemeStyles(themeStyles);
  // Both queries start in the same render and run side by side. The dots stay until neither is
  // loading, so the table appears complete and does not fill one column at a time.
  const left = useTapeBoxer(boxer1);
  const right = useTapeBoxer(boxer2);
  // Between the values the longest labels have just the room that they need at the normal text size.
  const isLarge = useWindowDimensions().fontScale > 1;
  return (
    <View {...testBox('undercard_tale_of_the_tape_panel')} style={styles.panel}>
      {left.isLoading || right.isLoading ? (
        <ProcessingDots style={styles.loading} />
      ) : (
        ROWS.map((row, index) => {
          // A boxer still without data once loading has ended gives "N/A" in every row.
          const [one, other] = [formatTapeValue(row, left.data), formatTapeValue(row, right.data)];
          // The row is one accessible element, read as label, left value, right value; otherwise a
          // screen reader would meet the left value before knowing what it measures.
          return (
            <View
              key={row}
              accessible
              accessibilityLabel={`${t(row)}: ${one}, ${other}`}
              style={[styles.row, index > 0 && styles.rowBelow, isLarge && styles.wrapped]}
            >
              {isLarge ? <SmallText style={[styles.label, styles.labelAbove]}>{t(row)}</SmallText> : null}
              <Value side="left" row={row} text={one} />
              {isLarge ? null : <SmallText style={styles.label}>{t(row)}</SmallText>}
              <Value side="right" row={row} text={other} />
            </View>
          );
        })
      )}
    </View>
  );
}

/**
 * The side also picks the style by name, so the styles left and right must keep these names.
 */
function Value({ side, row, text }: { side: 'left' | 'right'; row: BoxerInfoKey; text: string }) {
  const styles = useThemeStyles(themeStyles);
  return (
    <SmallText
      {...testID(`undercard_tape_${side}_${row}`, text)}
      style={[styles.value, styles[side], text === MISSING && styles.missing]}
    >
      {text}
    </SmallText>
  );
}

/**
 * A label takes 30 to 40% of the row and the values share the rest equally. With large text,
 * labelAbove widens it to 100%, and the wrapping row moves both values to the next line.
 */
const themeStyles = createThemeStyles(({ background3, color, radius, space, ...theme }, { h5 }) =>
  StyleSheet.create({
    block: { marginTop: space.lg, marginBottom: space.xl },
    line: { backgroundColor: background3, borderRadius: radius.xs, height: 2 },
    plainLine: { marginVertical: space.xl },
    tab: {
      alignSelf: 'center',
      backgroundColor: background3,
      borderBottomLeftRadius: radius.lg,
      borderBottomRightRadius: radius.lg,
      paddingHorizontal: space.xl,
      paddingVertical: 6,
    },
    pressed: { opacity: 0.6 },
    tabTitle: { ...h5, color, fontSize: 13, letterSpacing: 0.4, textTransform: 'uppercase' },
    panel: { paddingBottom: space.lg },
    loading: { alignSelf: 'center', marginVertical: space.xxxl },
    row: { alignItems: 'center', flexDirection: 'row', gap: space.md, paddingVertical: space.md },
    rowBelow: { borderColor: background3, borderTopWidth: 1 },
    label: {
      fontSize: 11,
      fontWeight: '600',
      letterSpacing: 0.3,
      opacity: secondaryOpacity(theme),
      textAlign: 'center',
      textTransform: 'uppercase',
      minWidth: '30%',
      maxWidth: '40%',
    },
    wrapped: { flexWrap: 'wrap', rowGap: space.xs },
    labelAbove: { maxWidth: '100%', width: '100%' },
    value: { ...h5, flex: 1, fontVariant: ['tabular-nums'] },
    left: { textAlign: 'left' },
    right: { textAlign: 'right' },
    missing: { fontWeight: '500', opacity: 0.4 },
  }),
);
