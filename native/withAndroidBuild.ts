import type { ExpoConfig } from 'expo/config';
import { CodeGenerator, withAppBuildGradle, withPlugins, withProjectBuildGradle } from 'expo/config-plugins';

/** Fails where the template no longer has the line that `before` looks for. */
const add = (src: string, tag: string, before: RegExp, newSrc: string): string =>
  CodeGenerator.mergeContents({ src, tag, anchor: before, newSrc, offset: 0, comment: '//' }).contents;

/** It has a field in BuildConfig without asking for that class, which React Native no longer does for it. */
const APPSFLYER = `project(':react-native-appsflyer') { library ->
  library.plugins.withId('com.android.library') { library.android.buildFeatures.buildConfig = true }
}`;

const withAppsFlyerBuilt = (config: ExpoConfig): ExpoConfig =>
  withProjectBuildGradle(config, (step) => {
    step.modResults.contents = add(
      step.modResults.contents,
      'appsflyer',
      /^apply plugin: "expo-root-project"/,
      APPSFLYER,
    );
    return step;
  });

/** Gradle reads the key where it builds, so no password lies in a file; without a key it stops. */
const KEY = `        release {
            def keystore = System.getenv('ANDROID_KEYSTORE')
            storeFile keystore ? java.nio.file.Paths.get(projectRoot).resolve(keystore).toFile() : null
            storePassword System.getenv('ANDROID_KEYSTORE_PASSWORD')
            keyAlias System.getenv('ANDROID_KEY_ALIAS')
            keyPassword System.getenv('ANDROID_KEY_PASSWORD')
        }`;

/** The template signs releases with a key that everybody has. */
const withOwnKey = (config: ExpoConfig): ExpoConfig =>
  withAppBuildGradle(config, (step) => {
    const { contents } = step.modResults;
    const known = add(contents, 'release key', /^ {8}debug \{/, KEY);
    step.modResults.contents = add(
      known,
      'release signing',
      /def enableShrinkResources/,
      '            signingConfig signingConfigs.release',
    );
    return step;
  });

/** What the Gradle files need and neither the template nor a library brings. */
export const withAndroidBuild = (config: ExpoConfig): ExpoConfig =>
  withPlugins(config, [withAppsFlyerBuilt, withOwnKey]);
