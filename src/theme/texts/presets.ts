import type { TextStyle } from 'react-native';

import type { Language } from '@/core/shared/language';

export type TextPreset = TextStyle & { fontSize: number };
export type TextPresetName = 'h1' | 'h2' | 'h3' | 'h4' | 'h5' | 'large' | 'body' | 'small';
export type TextPresets = Readonly<Record<TextPresetName, TextPreset>>;
export type TextKind = 'display' | 'large' | 'body';

export const bodyWeight = '400';
export const smallWeight = '400';
export const displayOverrideWeight = '700';
export const displayChipWeight = '600';

/** Japanese and Arabic letters fill their line more, or less, than Latin ones of the same size. */
const DISPLAY_SCALE: Partial<Record<Language, number>> = { ja: 0.92, ar: 1.06 };

export const scaleDisplayFontSize = (size: number, language: Language): number =>
  Math.round(size * (DISPLAY_SCALE[language] ?? 1));

/** A base text style in the form that suits a language. */
export function localeTextStyle(style: TextPreset, kind: TextKind, language: Language = 'en'): TextPreset {
  if (kind !== 'display') return style;
  return { ...style, fontSize: scaleDisplayFontSize(style.fontSize, language) };
}

export const baseTexts = {
  text: localeTextStyle({ fontSize: 16, fontWeight: '400' }, 'display'),
  large: localeTextStyle({ fontSize: 17, fontStyle: 'normal', fontWeight: '400', lineHeight: 13 }, 'large'),
  body: localeTextStyle({ fontSize: 15, fontStyle: 'normal', fontWeight: bodyWeight }, 'body'),
  small: localeTextStyle({ fontSize: 13, fontStyle: 'normal', fontWeight: smallWeight }, 'body'),
};

const createPresets = (language: Language): TextPresets => {
  const heading = (fontSize: number, fontWeight: TextStyle['fontWeight']) =>
    localeTextStyle({ ...baseTexts.text, fontSize, fontWeight }, 'display', language);
  return {
    h1: heading(28, '800'),
    h2: heading(22, '700'),
    h3: heading(18, '700'),
    h4: heading(16, '600'),
    h5: heading(14, '600'),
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
