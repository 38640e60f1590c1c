import { expo } from '../../../app.json';
import { setPageDirection } from '../browser';
import { locale } from '../locale';

const FROM_RIGHT = /^(ar|fa|he|ur)\b/;

/** Phones in a language that is read from the right mirror the layout of every app that doesn't say no. */
export function mirrorLayout(): void {
  const isMirrored = !expo.plugins.some(([name, options]) => {
    return name === 'expo-localization' && Object(options).supportsRTL === false;
  });
  if (isMirrored && FROM_RIGHT.test(locale.languages()[0] ?? '')) setPageDirection('rtl');
}
