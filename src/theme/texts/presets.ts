/*
 * Builds the eight text presets of a language on first request and keeps them, so later requests
 * get the same objects. Only the headings depend on the language: their size and face go through
 * `localeTextStyle`, while large, body and small have the same values in each.
 */
import type { TextStyle } from 'react-native';

import type { Language } from '@/core/shared/language';
import { displayFont } from '@/platform/displayFont';

type TextPreset = TextStyle & { fontSize: number };
export type TextPresetName = 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'large' | 'body' | 'small';
export type TextPresets = Readonly<Record<TextPresetName, TextPreset>>;
type TextKind = 'display' | 'large' | 'body';

export const bodyWeight = '400';
export const smallWeight = '400';
export const displayOverrideWeight = '700';
export const displayChipWeight = '700';

/** Languages with letters that the display face lacks. The system's are wider. */
const SYSTEM_FACE_SCALE: Partial<Record<Language, number>> = { ja: 0.86, ar: 1 };

/**
 * Gives whole sizes: for `ja`, 30 becomes 25.8 and then 26, and 17 becomes 14.62 and then 15. With
 * a factor of 1, `ar` keeps its sizes, but being in the table still takes the display face from
 * it.
 */
export const scaleDisplayFontSize = (size: number, language: Language): number =>
  Math.round(size * (SYSTEM_FACE_SCALE[language] ?? 1));

/** A base text style in the form that suits a language. */
export function localeTextStyle(style: TextPreset, kind: TextKind, language: Language = 'en'): TextPreset {
  if (kind !== 'display') return style;
  return {
    ...style,
    fontSize: scaleDisplayFontSize(style.fontSize, language),
    fontFamily: language in SYSTEM_FACE_SCALE ? undefined : displayFont,
  };
}

const baseTexts = {
  text: localeTextStyle({ fontSize: 16, fontWeight: '400' }, 'display'),
  large: localeTextStyle({ fontSize: 17, fontStyle: 'normal', fontWeight: '400', lineHeight: 13 }, 'large'),
  body: localeTextStyle({ fontSize: 15, fontStyle: 'normal', fontWeight: bodyWeight }, 'body'),
  small: localeTextStyle({ fontSize: 13, fontStyle: 'normal', fontWeight: smallWeight }, 'body'),
};

const createPresets = (language: Language): TextPresets => {
  // The size replaces the base's 16 before scaling, so it is scaled once. For `ja` and `ar` an
  // undefined `fontFamily` overwrites the display face that the base got from the default
  // language.
  const heading = (fontSize: number) =>
    localeTextStyle({ ...baseTexts.text, fontSize, fontWeight: '700' }, 'display', language);
  return {
    h1: heading(30),
    h2: heading(24),
    h3: heading(19),
    h4: heading(17),
    h5: heading(15),
    // The base line is lower than its letters, which would cut wrapped lines.
    large: { ...baseTexts.large, lineHeight: 23 },
    body: baseTexts.body,
    small: baseTexts.small,
  };
};

const presets = new Map<Language, TextPresets>();

export function textsThemeStyles(textKey: Language): TextPresets {
  let found = presets.get(textKey);
  if (!found) presets.set(textKey, (found = createPresets(textKey)));
  return found;
}
