/*
 * Lists languages as pressable rows and switches the app to the one pressed. The list takes its
 * rows from its props, or from the table of names when none are given, and marks the row that
 * matches the shared language atom. A press goes to a hook that runs the account's language update
 * under a time limit. The hook keeps one busy state for all overlapping presses, counts those
 * still running, and ends the busy state when the count is back at zero or the list unmounts.
 */
import { useAtomValue } from 'jotai';
import { useEffect, useRef } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import { useUserUpdateLanguage } from '@/account/useUserUpdateLanguage';
import { useAdminKeySelector } from '@/core/admin/flags';
import { analytics } from '@/core/analytics';
import { useProcessingRun } from '@/core/processing';
import { languageAtom, type Language } from '@/core/shared/language';
import { startPatience } from '@/core/times';
import { withTimeout } from '@/core/utils';
import { createThemeStyles, testBox, testID, useTheme, useThemeStyles } from '@/theme';
import { icons } from '@/theme/icons';
import { BodyText } from '@/theme/texts';

/** Each under its own name, whatever language is shown. */
const NAMES: Record<Language, string> = {
  en: 'English',
  es: 'Español',
  fr: 'Français',
  de: 'Deutsch',
  ja: '日本語',
  uk: 'Українська',
  ru: 'Русский',
  pl: 'Polski',
  it: 'Italiano',
  ar: 'العربية',
};
/**
 * Follows the order in which the names are written above, so that order is also what the full list
 * shows.
 */
const ALL = Object.keys(NAMES) as Language[];
/**
 * Side of the check mark and of the box around it. The box is drawn in every row, so its room
 * stays reserved when the mark moves to another language.
 */
const CHECK = 16;

/**
 * Switches the language; the app is busy until the last switch asked for has settled. Nobody waits long
 * for a service that is only told of it.
 */
function useLanguageSwitch(): (language: Language) => Promise<void> {
  const { onUserUpdateLanguage } = useUserUpdateLanguage();
  const { run } = useProcessingRun();
  // Refs, not state: overlapping switches must read the latest values, and changing them needs no
  // new render.
  const busy = useRef<{ stop(): void }>(undefined);
  const pending = useRef(0);

  // Clears the handle, so a second call does nothing and the next switch starts a new run.
  const stop = () => {
    busy.current?.stop();
    busy.current = undefined;
  };
  useEffect(() => stop, []);

  return async (language) => {
    // Two quick presses share one run: the count goes to 1, then 2; the first to settle leaves 1
    // and the app stays busy, the second leaves 0 and stops it.
    busy.current ??= run('Language');
    pending.current += 1;
    try {
      await withTimeout(onUserUpdateLanguage(language), startPatience);
    } catch {
      // The language stays as it was.
    }
    pending.current -= 1;
    if (pending.current === 0) stop();
  };
}

type LanguagesSelectorProps = {
  /** All of them when there are none. */
  languages?: Language[];
  /** Shown also while administrators hide the list. */
  ignoreLimit?: boolean;
};

export function LanguagesSelector({ languages = [], ignoreLimit = false }: LanguagesSelectorProps) {
  const { color } = useTheme().theme;
  const styles = useThemeStyles(themeStyles);
  const isHidden = useAdminKeySelector('isLanguagesLimit') && !ignoreLimit;
  const current = useAtomValue(languageAtom);
  const switchTo = useLanguageSwitch();
  // Returns only after all hooks have run, since React needs the same hooks on each render even if
  // the admin flag changes.
  if (isHidden) return null;

  return (
    <View {...testBox('settings_selector_languages')} style={styles.list}>
      {(languages.length > 0 ? languages : ALL).map((language, index) => {
        const isCurrent = language === current;
        return (
          <Pressable
            key={language}
            {...testID(`settings_language_${language}`, NAMES[language])}
            accessibilityRole="button"
            aria-selected={isCurrent}
            style={[styles.row, index > 0 && styles.divided]}
            onPress={() => {
              // A press on the language already shown is neither logged nor sent.
              if (isCurrent) return;
              analytics.log(`settings_language_${language}`);
              void switchTo(language);
            }}
          >
            <BodyText style={!isCurrent && styles.other}>{NAMES[language]}</BodyText>
            <View style={styles.check}>{isCurrent && <icons.Check width={CHECK} height={CHECK} color={color} />}</View>
          </Pressable>
        );
      })}
    </View>
  );
}

const themeStyles = createThemeStyles(({ space }) =>
  StyleSheet.create({
    list: { width: '100%' },
    row: {
      minHeight: 48,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      gap: space.md,
      paddingVertical: space.sm,
    },
    divided: { borderTopWidth: 1, borderTopColor: 'rgba(128,128,128,0.14)' },
    other: { opacity: 0.75 },
    check: { width: CHECK, height: CHECK },
  }),
);
