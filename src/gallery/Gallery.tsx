/*
 * Shows one gallery section at a time under rows that choose the section, theme, language and
 * person. The address gives the starting choices: Gallery puts a valid theme and language into the
 * shared store before its children render, and Page takes the section from it. Later presses write
 * the new choice back to the address and then apply it. Screens holds the navigation back until
 * the locales have loaded, and the providers around it serve the sections as well as the bar.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createStackNavigator } from '@react-navigation/stack';
import { QueryClient, QueryClientProvider } from '@tanstack/react-query';
import { useAtom } from 'jotai';
import { lazy, Suspense, useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { GestureHandlerRootView } from 'react-native-gesture-handler';
import { SafeAreaProvider } from 'react-native-safe-area-context';

import { Processes } from '@/components/processing';
import { themeColorState } from '@/core/shared/appAtoms';
import { isLanguage, languageAtom, LANGUAGES } from '@/core/shared/language';
import { useQueryItem } from '@/core/hooks/useQueryItem';
import { store } from '@/core/store';
import { useLocalesChange } from '@/i18n/useLocalesChange';
import { auth, onAuthStateChanged } from '@/platform/auth';
import { getPeople } from '@/platform/localServices/people';
import { signInAs } from '@/platform/localServices/signInAs';
import { StandIns } from '@/platform/StandIns';
import { useTheme } from '@/theme/context';
import { createThemeStyles, useThemeStyles } from '@/theme/styles';
import { isThemeColor, themesList } from '@/theme/themes';
import { ThemesProvider } from '@/theme/ThemesProvider';
import type { ThemeColor } from '@/theme/types';

import { readAddress, writeAddress } from './address';
import { ChoiceRow } from './ChoiceRow';
import { sections, type GallerySection } from './sections';

/**
 * Made once for the module, because lazy called during a render would give a new component each
 * time and lose the section's state. A section's code is loaded when it is first shown.
 */
const shown = sections.map((section) => ({ ...section, Content: lazy(section.load) }));
const names = sections.map(({ name }) => name);
const choices = ['auto', ...themesList];

/**
 * A section marked isScreen gets the whole space and does its own scrolling; the others are put
 * into a padded ScrollView. Page keys this by the section's name, so another section starts
 * afresh, scrolled to the top.
 */
function Section({ isScreen, Content }: GallerySection & (typeof shown)[number]) {
  const styles = useThemeStyles(themeStyles);
  const content = (
    <Suspense fallback={null}>
      <Content />
    </Suspense>
  );
  return isScreen ? (
    <View style={styles.fill}>{content}</View>
  ) : (
    <ScrollView style={styles.fill} contentContainerStyle={styles.content}>
      {content}
    </ScrollView>
  );
}

/** Signs in as one of the people whom the local services know. */
function People() {
  const { data: people } = useQueryItem(['gallery', 'people'], { getFetch: getPeople });
  const [person, setPerson] = useState<string>();
  // The effect returns what onAuthStateChanged gives, which ends the listening on unmount. The
  // marked pill follows the signed-in user and not the press, so it moves only once the sign-in
  // has taken effect.
  useEffect(() => onAuthStateChanged(auth(), (user) => setPerson(user?.uid)), []);
  // The row is left out until the people have loaded.
  if (!people) return null;
  return (
    <ChoiceRow
      id="gallery_person"
      choices={people.map(({ id }) => id)}
      chosen={person}
      onChoose={(id) => {
        writeAddress({ as: id });
        void signInAs(id);
      }}
    />
  );
}

function Page() {
  const styles = useThemeStyles(themeStyles);
  const { themeColor, switchTheme } = useTheme();
  const [language, setLanguage] = useAtom(languageAtom);
  // The address only sets the first value; from then on the state decides, and presses keep the
  // two in step.
  const [name, setName] = useState(readAddress().section);
  // A missing or unknown name falls back to the first section, so the list of sections must not be
  // empty.
  const section = shown.find((one) => one.name === name) ?? shown[0]!;
  // Being in the address is enough, whatever the value; the bar is then left out and the section
  // stands alone.
  const isBare = 'bare' in readAddress();

  return (
    <View style={styles.page}>
      {!isBare && (
        <View style={styles.bar}>
          <ChoiceRow
            id="gallery_section"
            choices={names}
            chosen={section.name}
            onChoose={(choice) => {
              writeAddress({ section: choice });
              setName(choice);
            }}
          />
          <ChoiceRow
            id="gallery_theme"
            choices={choices}
            chosen={themeColor}
            onChoose={(choice) => {
              writeAddress({ theme: choice });
              // The row can only hand back one of its own choices, 'auto' or a name from
              // themesList, and the cast relies on that.
              switchTheme(choice as ThemeColor);
            }}
          />
          <ChoiceRow
            id="gallery_language"
            choices={LANGUAGES}
            chosen={language}
            onChoose={(choice) => {
              writeAddress({ lang: choice });
              // The row gives a plain string; the check narrows it to a language that the atom
              // takes.
              if (isLanguage(choice)) setLanguage(choice);
            }}
          />
          <People />
        </View>
      )}
      <Section key={section.name} {...section} />
    </View>
  );
}

const Stack = createStackNavigator();

/**
 * Nothing is drawn while the locales load, so no section appears without its texts.
 */
function Screens() {
  return useLocalesChange().isChangeLoading ? null : (
    <NavigationContainer>
      <Stack.Navigator screenOptions={{ headerShown: false, cardStyle: fill }}>
        <Stack.Screen name="Gallery" component={Page} />
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/**
 * Outside the component, so that a new render of Gallery keeps the cached queries.
 */
const queryClient = new QueryClient();

/** The page on which developers see every shared piece in any theme and language. */
export default function Gallery() {
  // A useState initializer is used for its timing: it runs in the first render, ahead of the
  // children, where an effect would come after they had drawn with the old values. A missing or
  // unknown theme or language leaves the store as it is.
  useState(() => {
    const { theme, lang } = readAddress();
    if (isThemeColor(theme)) store.set(themeColorState, theme);
    if (isLanguage(lang)) store.set(languageAtom, lang);
  });
  return (
    <QueryClientProvider client={queryClient}>
      <GestureHandlerRootView style={fill}>
        <SafeAreaProvider>
          <ThemesProvider>
            <Screens />
            <Processes />
            <StandIns />
          </ThemesProvider>
        </SafeAreaProvider>
      </GestureHandlerRootView>
    </QueryClientProvider>
  );
}

/**
 * Shared by the gesture root, the stack's cards and the styles below. Every level has to fill its
 * parent, or a section's ScrollView would have no bounded height to scroll in.
 */
const fill = { flex: 1 };

const themeStyles = createThemeStyles(({ background, backgroundAlt, space }) =>
  StyleSheet.create({
    fill,
    page: { flex: 1, backgroundColor: background },
    bar: { backgroundColor: backgroundAlt, paddingVertical: space.sm },
    content: { gap: space.lg, padding: space.lg, paddingBottom: space.xxxl * 2 },
  }),
);
