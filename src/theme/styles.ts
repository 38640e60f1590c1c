/*
 * Wraps a function that makes styles in a lookup, which runs it once per theme id and language and
 * returns the same table afterwards. The hooks read both keys from context, so a component gets
 * another table when the theme or the language changes.
 */
import { useContext } from 'react';
import { StyleSheet } from 'react-native';

import type { Language } from '@/core/shared/language';

import { TextKeyContext, ThemesContext } from './context';
import { textsThemeStyles, type TextPresets } from './texts/presets';
import type { Theme } from './types';

type Styler<Table> = (theme: Theme, texts: TextPresets, textKey: Language) => Table;
type TableFunction<Table> = (theme: Theme, textKey: Language) => Table;

/** A component's styles as a function of the theme, built once per theme and language and kept for good. */
export function createThemeStyles<Table>(styler: Styler<Table>): TableFunction<Table> {
  const tables = new Map<string, Table>();
  return (theme, textKey) => {
    // Only the id stands for the theme: another theme object with the same id gets the table built
    // for the first.
    const key = `${theme.id}_${textKey}`;
    if (!tables.has(key)) tables.set(key, styler(theme, textsThemeStyles(textKey), textKey));
    return tables.get(key) as Table;
  };
}

export const useThemeStyles = <Table>(table: TableFunction<Table>): Table =>
  table(useContext(ThemesContext).theme, useContext(TextKeyContext));

export const useTextsThemeStyles = (): TextPresets => textsThemeStyles(useContext(TextKeyContext));

/**
 * `paddingNull` names the single sides too, because in React Native a side's own padding wins over
 * the general one.
 */
export const Styles = StyleSheet.create({
  flex: { flex: 1 },
  justifyCenter: { justifyContent: 'center' },
  justifyStart: { justifyContent: 'flex-start' },
  justifyEnd: { justifyContent: 'flex-end' },
  center: { alignItems: 'center', justifyContent: 'center' },
  paddingNull: {
    padding: 0,
    paddingHorizontal: 0,
    paddingVertical: 0,
    paddingBottom: 0,
    paddingTop: 0,
    paddingLeft: 0,
    paddingRight: 0,
    paddingStart: 0,
    paddingEnd: 0,
  },
});
